package com.velmora.wq3;

/** Goes through both directions between Java and the game's library. */
public class ShellTest {
    static final String TEXT = "Lord 营 \uD83D\uDE00 \0 end";

    /** The library calls the method with the text; null when it could not. */
    static native String callWithText(String className, String method, String signature, String text);
    static native int callWithAll(String method, String signature);
    /** Comes from any thread, and hands the text back through "arrived" on the main thread. */
    static native void report(String text);
    static native void runFrame();

    static String arrived;
    static Thread arrivedOn;

    static String echo(String text) { return text; }
    static String 回声(String text) { return text; }
    static String nothing(String text) { return null; }
    static String fail(String text) { throw new IllegalStateException("wanted by the test"); }
    static int count(String text, int number, boolean flag, float fraction) {
        return text.length() + (flag ? number : 0) + (int) (fraction * 10);
    }
    static boolean isLong(String text, int number, boolean flag, float fraction) { return text.length() > 1; }
    static void arrived(String text) {
        arrived = text;
        arrivedOn = Thread.currentThread();
    }

    static void expect(Object wanted, Object got, String what) {
        if (wanted == null ? got == null : wanted.equals(got)) return;
        System.err.println(what + ": expected " + wanted + " and got " + got);
        System.exit(1);
    }

    public static void main(String[] arguments) throws Exception {
        System.loadLibrary("wq3");
        System.loadLibrary("wq3_java_test");

        String own = "com/velmora/wq3/ShellTest", text = "(Ljava/lang/String;)Ljava/lang/String;";
        String[][] calls = {
            {own, "echo", text, TEXT},
            {own, "回声", text, TEXT},
            {"com.velmora.wq3.ShellTest", "echo", text, TEXT},
            {own, "nothing", text, ""},
            {own, "arrived", "(Ljava/lang/String;)V", ""},
            {own, "fail", text, null},
            {own, "missing", text, null},
            {own, "echo", "(I)V", null},
            {own, "echo", "", null},
            {"com/velmora/wq3/Missing", "echo", text, null},
        };
        for (String[] call : calls) {
            expect(call[3], callWithText(call[0], call[1], call[2], TEXT), call[0] + "." + call[1] + call[2]);
        }
        expect("\uFFFD!", callWithText(own, "echo", text, "\uD83D!"), "half a letter");
        expect(9, callWithAll("count", "(Ljava/lang/String;IZF)I"), "all kinds of arguments");
        expect(1, callWithAll("isLong", "(Ljava/lang/String;IZF)Z"), "a boolean");

        arrived = null;
        Thread other = new Thread(() -> report(TEXT));
        other.start();
        other.join();
        expect(null, arrived, "before the frame");
        runFrame();
        expect(TEXT, arrived, "with the frame");
        expect(Thread.currentThread(), arrivedOn, "the thread");
    }
}
