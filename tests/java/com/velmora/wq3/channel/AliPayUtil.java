package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class AliPayUtil {
    public static void requestPaymentJNI(String request) { Calls.note("AliPayUtil.requestPaymentJNI", request); }

    public static native void requestFinishedJNI(String result);
}
