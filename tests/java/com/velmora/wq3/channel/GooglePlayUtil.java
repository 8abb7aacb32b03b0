package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class GooglePlayUtil {
    public static void requestPaymentJNI(String request) { Calls.note("GooglePlayUtil.requestPaymentJNI", request); }
    public static void requestPaymentSuccedJNI() { Calls.note("GooglePlayUtil.requestPaymentSuccedJNI"); }
    public static void eventFaceBookJNI(String event) { Calls.note("GooglePlayUtil.eventFaceBookJNI", event); }

    public static native void requestFinishedJNI(String result);
}
