package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class WanDouJiaUtil {
    public static void showLoginJNI() { Calls.note("WanDouJiaUtil.showLoginJNI"); }
    public static void showPayJNI(String params) { Calls.note("WanDouJiaUtil.showPayJNI", params); }
    public static void logoutJNI(String params) { Calls.note("WanDouJiaUtil.logoutJNI", params); }

    public static native void showLoginFinishedJNI(String result);
    public static native void showPayFinishedJNI(String result);
}
