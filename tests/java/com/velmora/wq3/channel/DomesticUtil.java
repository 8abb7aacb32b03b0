package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class DomesticUtil {
    public static void requestPaymentJNI(String request) { Calls.note("DomesticUtil.requestPaymentJNI", request); }

    public static native void requestFinishedJNI(String result);
}
