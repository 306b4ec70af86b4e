using Tavu.View.Screen;

namespace Tavu.View;

/// <summary>Gives every change of screens its transition, from an authored table.</summary>
public sealed class TransitionManager : AServiceManager<IScreenTransitionManager>, IScreenTransitionManager, IScreenChangeControllerProvider
{
    private static readonly TransitionPreset None = new();

    private DefaultTransitionScreenChangeController? _controller;
    private TransitionPreset _preset = None;
    private AScreenTransition? _transition;

    /// <summary>For all changes that no preset names.</summary>
    [Authored] public bool UseDefaultTransition;
    [Authored] public TransitionPreset DefaultTransition = None;

    /// <summary>The first that fits counts.</summary>
    [Authored] public List<TransitionPreset> TransitionPresets = [];

    public ITransitionPreset PrepareTransition(string? oldScreen, string newScreen)
    {
        _preset = TransitionPresets.Find(preset => preset.FromScreen == oldScreen && preset.ToScreen == newScreen)
            ?? (UseDefaultTransition ? DefaultTransition : None);
        // A copy, so that each change begins anew.
        _transition = _preset.Transition == null ? null : Copy(_preset.Transition);
        return _preset;
    }

    public AScreenChangeController? GetCustomController(ScreenManager screenManager)
    {
        if (_transition == null)
            return null;
        _controller ??= new DefaultTransitionScreenChangeController(screenManager);
        _controller.ScreenTransition = _transition;
        _controller.WaitForUnloadBeforeLoad = _preset.WaitForUnloadBeforeLoad;
        _controller.LoadDelay = _preset.WaitFramesAfterLoad;
        return _controller;
    }
}
