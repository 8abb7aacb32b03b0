package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class HiApkUtil {
    public static void showLoginJNI() { Calls.note("HiApkUtil.showLoginJNI"); }
    public static void showPayJNI(String params) { Calls.note("HiApkUtil.showPayJNI", params); }

    public static native void showLoginFinishedJNI(String result);
    public static native void showPayFinishedJNI(String result);
}
