package com.velmora.wq3;

public class wq3 {
    public static String getNowVersionCode() { return "1.2.3"; }

    public native void endDirectorJNI();
    public native void backToCoverJNI();
}
