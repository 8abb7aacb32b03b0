package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class ChannelAndroid91Util {
    public static void showLoginJNI() { Calls.note("ChannelAndroid91Util.showLoginJNI"); }
    public static void showPayJNI(String params) { Calls.note("ChannelAndroid91Util.showPayJNI", params); }
    public static void enterUserCenterJNI() { Calls.note("ChannelAndroid91Util.enterUserCenterJNI"); }
    public static void openPanelJNI(int panel) { Calls.note("ChannelAndroid91Util.openPanelJNI", panel); }

    public static native void showLoginFinishedJNI(String result);
    public static native void showPayFinishedJNI(String result);
    public static native void enterUserCenterFinishedJNI(String result);
    public static native void gameResumeJNI();
}
