package com.velmora.wq3;

import static com.velmora.wq3.ShellTest.expect;

import com.velmora.wq3.channel.*;
import java.util.List;
import java.util.function.Consumer;

/** Makes every call of the channels and fires every entry point, so that a wrong name or signature on either side fails. */
public class ChannelsTest {
    /** A player on a server that takes payments. */
    static native void beginGame();
    /** Lets the channel of this name "login", "pay", or do all "else" that it can ask of the shell. */
    static native void ask(String channel, String what);
    static native String lastMessage(String channel);
    static native String version();
    static native boolean isPaused();
    static native boolean isOnCover();
    /** Returns only when the game has been told to end. */
    static native void runUntilTheEnd();

    record Sdk(String name, String javaClass, Consumer<String> loginFinished, Consumer<String> payFinished) {}

    /** From a thread of the SDK, and then with a frame of the game. */
    static void fire(Runnable entryPoint) throws Exception {
        var task = new java.util.concurrent.FutureTask<Void>(entryPoint, null);
        new Thread(task).start();
        task.get();
        ShellTest.runFrame();
    }

    static void expectCalls(String channel, String what, String wanted) {
        ask(channel, what);
        expect(wanted, Calls.take(), channel + " " + what);
    }

    static void expectResult(String channel, Consumer<String> entryPoint, String message) throws Exception {
        fire(() -> entryPoint.accept("{\"code\": 0, \"msg\": \"" + message + "\"}"));
        expect(message, lastMessage(channel), channel);
        expect(false, isPaused(), channel + " is paused");
    }

    static void expectResume(Runnable entryPoint, String what) throws Exception {
        expect(true, isPaused(), "before " + what);
        fire(entryPoint);
        expect(false, isPaused(), "after " + what);
    }

    static void sdks() throws Exception {
        for (Sdk sdk : List.of(
                new Sdk("Android91", "ChannelAndroid91Util", ChannelAndroid91Util::showLoginFinishedJNI,
                        ChannelAndroid91Util::showPayFinishedJNI),
                new Sdk("BaoRuan", "BaoRuanUtil", BaoRuanUtil::showLoginFinishedJNI, BaoRuanUtil::showPayFinishedJNI),
                new Sdk("Downjoy", "DownjoyUtil", DownjoyUtil::showLoginFinishedJNI, DownjoyUtil::showPayFinishedJNI),
                new Sdk("WanKe", "WanKeUtil", WanKeUtil::showLoginFinishedJNI, WanKeUtil::showPayFinishedJNI),
                new Sdk("XiaoMi", "XiaoMiUtil", XiaoMiUtil::showLoginFinishedJNI, XiaoMiUtil::showPayFinishedJNI),
                new Sdk("HiApk", "HiApkUtil", HiApkUtil::showLoginFinishedJNI, HiApkUtil::showPayFinishedJNI),
                new Sdk("DuoKu", "DuoKuUtil", DuoKuUtil::showLoginFinishedJNI, DuoKuUtil::showPayFinishedJNI),
                new Sdk("WanDouJia", "WanDouJiaUtil", WanDouJiaUtil::showLoginFinishedJNI, WanDouJiaUtil::showPayFinishedJNI))) {
            expectCalls(sdk.name, "login", sdk.javaClass + ".showLoginJNI");
            expectResult(sdk.name, sdk.loginFinished, "登录取消");
            expectCalls(sdk.name, "pay", sdk.javaClass + ".showPayJNI");
            expectResult(sdk.name, sdk.payFinished, "支付取消");
        }
        expectCalls("DuoKu", "else", "DuoKuUtil.enterUserManagerJNI DuoKuUtil.logoutJNI");
        expectCalls("WanDouJia", "else", "WanDouJiaUtil.logoutJNI");
        expectCalls("Android91", "else", "ChannelAndroid91Util.openPanelJNI ChannelAndroid91Util.enterUserCenterJNI");
        expectResume(() -> ChannelAndroid91Util.enterUserCenterFinishedJNI(null), "the user centre");
        ask("Android91", "else");
        Calls.take();
        expectResume(ChannelAndroid91Util::gameResumeJNI, "the SDK's own resume");

        expectCalls("AnZhi", "pay", "AnZhiUtil.showPayJNI");
        expectCalls("YiDong", "pay", "YiDongUtil.showPayJNI");
        expectCalls("YiDong", "else", "YiDongUtil.showMoreJNI YiDongUtil.showQuitJNI");
    }

    static void requests() throws Exception {
        expectCalls("GooglePlayQuenlorHn", "pay", "GooglePlayUtil.requestPaymentJNI");
        expectResult("GooglePlayQuenlorHn", GooglePlayUtil::requestFinishedJNI, "cancelled");
        expectCalls("GooglePlayQuenlorHn", "else", "GooglePlayUtil.eventFaceBookJNI GooglePlayUtil.requestPaymentSuccedJNI");
        expect("1.2.3", version(), "the version");
        expectCalls("AmazonQz", "pay", "AmazonUtil.requestPaymentJNI");
        expectResult("AmazonQz", AmazonUtil::requestFinishedJNI, "cancelled");
        expectCalls("AliPayQUENLOR", "pay", "AliPayUtil.requestPaymentJNI");
        fire(() -> AliPayUtil.requestFinishedJNI("{}"));
        expectCalls("YIDongQz", "pay", "DomesticUtil.requestPaymentJNI");
        fire(() -> DomesticUtil.requestFinishedJNI("{}"));
    }

    static void uc() throws Exception {
        expectCalls("uc", "login", "uc.loginUCJNI");
        expectResume(() -> com.velmora.wq3.uc.wq3.loginUCFinishedJNI(1, "欢迎", "session"), "the login");
        expect("欢迎", lastMessage("uc"), "uc");
        expectCalls("uc", "else", "uc.enterUserCenter");
        expectResume(() -> com.velmora.wq3.uc.wq3.enterUserCenterFinishedJNI(0, ""), "the user centre");
        expectCalls("uc", "pay", "uc.showPayJNI");
        expect(List.of("lord-1", "刘玄德", "35", "000刘玄德", 77, 0f), Calls.lastArguments, "the payer");
        expectResume(() -> com.velmora.wq3.uc.wq3.showPaySuccessedJNI("order", 6, 1, "card"), "a payment");
        expectCalls("uc", "pay", "uc.showPayJNI");
        expectResume(() -> com.velmora.wq3.uc.wq3.showPayFailedJNI(-1, null), "a failed payment");
    }

    public static void main(String[] arguments) throws Exception {
        // In the other order each library would have shared objects of its own.
        System.loadLibrary("wq3_java_test");
        System.loadLibrary("wq3");
        beginGame();
        sdks();
        requests();
        uc();

        fire(ChannelUtil::gamePause);
        expectResume(ChannelUtil::gameResume, "the shell's own resume");
        fire(() -> new wq3().backToCoverJNI());
        expect(true, isOnCover(), "the cover");
        fire(() -> new wq3().endDirectorJNI());
        runUntilTheEnd();
    }
}
