namespace Engine;

public static class GameProgram
{
    public static string Company => "Larkmere";
    public static string Product => "Larkmere";
    public static string Version => throw new System.NotImplementedException();
    public static string PackageId => "com.larkmere.game";
    public static string Platform => throw new System.NotImplementedException();
    public static string DataFolder => throw new System.NotImplementedException();
    public static string ProgramFolder => throw new System.NotImplementedException();
    public static bool RunInBackground { get; set; }
    public static bool NeverSleep { get; set; }
    public static bool IsRunning => true;
    public static bool IsAuthoring => false;
    public static bool IsDebugBuild => throw new System.NotImplementedException();
    public static void Quit() => throw new System.NotImplementedException();
    public static void ToBackground() => throw new System.NotImplementedException();
}
