package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class AmazonUtil {
    public static void requestPaymentJNI(String request) { Calls.note("AmazonUtil.requestPaymentJNI", request); }

    public static native void requestFinishedJNI(String result);
}
