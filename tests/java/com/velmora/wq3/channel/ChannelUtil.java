package com.velmora.wq3.channel;

public class ChannelUtil {
    public static native void gamePause();
    public static native void gameResume();
}
