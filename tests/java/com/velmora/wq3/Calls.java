package com.velmora.wq3;

import java.util.ArrayList;
import java.util.List;

/** What the game has asked of the classes that stand in for the shell's. They have the real names, and do nothing else. */
public class Calls {
    static final List<String> names = new ArrayList<>();
    static List<Object> lastArguments;

    public static void note(String name, Object... arguments) {
        names.add(name);
        lastArguments = List.of(arguments);
    }

    /** The names since the last time, with blanks between. */
    static String take() {
        String all = String.join(" ", names);
        names.clear();
        return all;
    }
}
