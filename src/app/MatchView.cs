using System;
using System.IO;
using Engine;
using Engine.Hosting;
using Levels;
using UI.Menu;

namespace Larkmere.App;

/// <summary>
/// For developers: <c>match SEED</c> opens a match on a new map, with saves of its own; <c>match SEED PICTURE.png [SECONDS]</c>
/// saves what is seen after that time and ends.
/// </summary>
internal static class MatchView
{
    private const int Width = 1600, Height = 900;

    public static int Open(string content, string[] arguments)
    {
        var data = Directory.CreateTempSubdirectory().FullName;
        using (var host = new WindowHost(new HostSettings("Start", [content], data, Width, Height)))
        {
            var isThere = host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true });
            if (arguments.Length > 0)
            {
                host.Click("Seed/Number");
                host.Type(arguments[0]);
                host.Press(Key.Enter);
            }
            host.Click("NewGame");
            isThere &= host.StepUntil(() => VevIvaz.ScreenManager.ActiveSceneController is LevelScreenController { HasFocus: true });
            if (!isThere)
                throw new InvalidOperationException("No match has begun");
            if (arguments.Length > 1)
            {
                host.StepSeconds(arguments.Length > 2 ? float.Parse(arguments[2]) : 3);
                host.SavePicture(arguments[1]);
            }
            else
                host.Run();
        }
        Directory.Delete(data, true);
        return 0;
    }
}
