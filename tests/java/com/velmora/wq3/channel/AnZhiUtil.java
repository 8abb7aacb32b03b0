package com.velmora.wq3.channel;

import com.velmora.wq3.Calls;

public class AnZhiUtil {
    public static void showPayJNI(String params) { Calls.note("AnZhiUtil.showPayJNI", params); }
}
