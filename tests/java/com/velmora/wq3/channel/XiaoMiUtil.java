package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class XiaoMiUtil {
    public static void showLoginJNI() { Calls.note("XiaoMiUtil.showLoginJNI"); }
    public static void showPayJNI(String params) { Calls.note("XiaoMiUtil.showPayJNI", params); }

    public static native void showLoginFinishedJNI(String result);
    public static native void showPayFinishedJNI(String result);
}
