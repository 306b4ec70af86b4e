namespace Tavu.Core.Debugging.HtmlBuilder;

/// <summary>The head that every line of the log begins with: "[MapLoader] ".</summary>
public static class Log
{
    public static RichText I(object caller) => I(caller.GetType().Name);
    public static RichText I(object caller, string method) => I(caller.GetType().Name, method);
    public static RichText I(string caller) => new("[" + caller + "] ");
    public static RichText I(string caller, string method) => new("[" + caller + "] " + method + " ");
}
