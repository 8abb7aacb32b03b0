package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class BaoRuanUtil {
    public static void showLoginJNI() { Calls.note("BaoRuanUtil.showLoginJNI"); }
    public static void showPayJNI(String params) { Calls.note("BaoRuanUtil.showPayJNI", params); }

    public static native void showLoginFinishedJNI(String result);
    public static native void showPayFinishedJNI(String result);
}
