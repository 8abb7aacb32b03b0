package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class YiDongUtil {
    public static void showPayJNI(String params) { Calls.note("YiDongUtil.showPayJNI", params); }
    public static void showMoreJNI() { Calls.note("YiDongUtil.showMoreJNI"); }
    public static void showQuitJNI() { Calls.note("YiDongUtil.showQuitJNI"); }
}
