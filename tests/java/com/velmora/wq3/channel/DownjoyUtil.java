package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class DownjoyUtil {
    public static void showLoginJNI() { Calls.note("DownjoyUtil.showLoginJNI"); }
    public static void showPayJNI(String params) { Calls.note("DownjoyUtil.showPayJNI", params); }

    public static native void showLoginFinishedJNI(String result);
    public static native void showPayFinishedJNI(String result);
}
