package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class DuoKuUtil {
    public static void showLoginJNI() { Calls.note("DuoKuUtil.showLoginJNI"); }
    public static void showPayJNI(String params) { Calls.note("DuoKuUtil.showPayJNI", params); }
    public static void enterUserManagerJNI(String params) { Calls.note("DuoKuUtil.enterUserManagerJNI", params); }
    public static void logoutJNI(String params) { Calls.note("DuoKuUtil.logoutJNI", params); }

    public static native void showLoginFinishedJNI(String result);
    public static native void showPayFinishedJNI(String result);
}
