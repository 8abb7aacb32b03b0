package com.velmora.wq3.uc;

import com.velmora.wq3.Calls;

public class wq3 {
    public static void loginUCJNI() { Calls.note("uc.loginUCJNI"); }
    public static void enterUserCenter() { Calls.note("uc.enterUserCenter"); }
    public static void showPayJNI(String uid, String name, String level, String payer, int server, float amount) { Calls.note("uc.showPayJNI", uid, name, level, payer, server, amount); }

    public static native void loginUCFinishedJNI(int code, String message, String sid);
    public static native void enterUserCenterFinishedJNI(int code, String message);
    public static native void showPaySuccessedJNI(String order, float amount, int way, String wayName);
    public static native void showPayFailedJNI(int code, String message);
}
