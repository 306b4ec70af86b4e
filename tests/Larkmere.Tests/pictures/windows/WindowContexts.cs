using Tavu.TurnBasedGame.Research;
using Tavu.View.Window;
using Tavu.View.Window.Util;

namespace Larkmere.Tests.Pictures;

/// <summary>What each window is filled with when all are looked at. One that needs nothing does not stand here.</summary>
internal static class WindowContexts
{
    private static readonly Dictionary<string, Func<IEnumerable<DataAsset>>> _contexts = new()
    {
        ["WindowConfirm"] = All<ConfirmationWindowSetup>,
        ["WindowTechnology"] = () => All<TechnologyPreset>().DistinctBy(technology => technology.GetType()),
    };

    /// <summary>With a name for each, which is empty if there is only one.</summary>
    public static IEnumerable<(string Name, object? Context)> Of(WindowDefinition window) =>
        _contexts.TryGetValue(window.ID, out var contexts) ? contexts().Select(context => ("-" + context.AssetName, (object?)context)) : [("", null)];

    private static List<T> All<T>() where T : DataAsset
    {
        List<T> all = [];
        Assets.GetAll(all);
        return all;
    }
}
