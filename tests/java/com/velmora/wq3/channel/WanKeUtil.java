package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class WanKeUtil {
    public static void showLoginJNI() { Calls.note("WanKeUtil.showLoginJNI"); }
    public static void showPayJNI(String params) { Calls.note("WanKeUtil.showPayJNI", params); }

    public static native void showLoginFinishedJNI(String result);
    public static native void showPayFinishedJNI(String result);
}
