using Tavu.View.Window.Animation.Tween.Base;

namespace Tavu.View.Window.Animation.Tween;

/// <summary>How the three parts of a window move, for any number of windows.</summary>
public sealed class TweenWindowAnimationPreset : DataAsset
{
    [Authored] public ATweenAnimation?[]? Content;
    [Authored] public ATweenAnimation?[]? Background;
    [Authored] public ATweenAnimation?[]? Foreground;
}
