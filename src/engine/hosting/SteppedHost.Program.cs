using System;

namespace Engine.Hosting;

/// <summary>Pausing, quitting and finding objects from outside.</summary>
public abstract partial class SteppedHost
{
    /// <summary>The player is away, whatever the window says.</summary>
    internal bool IsAway { get; private set; }

    /// <summary>The player leaves the game for another program; runs the frame in which it hears of it.</summary>
    public void Pause() => SetAway(true);

    /// <summary>The player comes back.</summary>
    public void Resume() => SetAway(false);

    /// <summary>Runs the last frame and ends the game as a player would.</summary>
    public void Quit()
    {
        AskToQuit();
        while (!HasQuit)
            Step();
    }

    /// <summary>An object by its path from a root, or from anywhere below one; active ones first.</summary>
    public SceneObject? Find(string path)
    {
        var end = path[(path.LastIndexOf('/') + 1)..];
        SceneObject? inactive = null;
        foreach (var scene in SceneModule.Current.Inhabited)
            foreach (var root in scene.Roots)
                if (Find(root, path, end, ref inactive) is { } found)
                    return found;
        return inactive;
    }

    private static SceneObject? Find(Transform place, string path, string end, ref SceneObject? inactive)
    {
        if (place.SceneObject.Name == end && PathOf(place) is var full && (full == path || full.EndsWith("/" + path, StringComparison.Ordinal)))
        {
            if (place.SceneObject.Active)
                return place.SceneObject;
            inactive ??= place.SceneObject;
        }
        foreach (var child in place.Children)
            if (Find(child, path, end, ref inactive) is { } found)
                return found;
        return null;
    }

    private static string PathOf(Transform place) =>
        place.Parent == null ? place.SceneObject.Name : $"{PathOf(place.Parent)}/{place.SceneObject.Name}";

    private void SetAway(bool isAway)
    {
        IsAway = isAway;
        Step();
    }
}
