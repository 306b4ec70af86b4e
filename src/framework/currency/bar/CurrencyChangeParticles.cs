/*
 * Emits particles at the animation target of a counter whenever the overlay on the same object
 * reports an update. It is registered as a service from creation to destruction, so other code can
 * call SpawnParticles, while the overlay is heard only between OnShow and OnHide. Both ways end in
 * Emit.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Behaviour;
using Tavu.View.Window;

namespace Tavu.Currency;

/// <summary>Strews sparks in the colour of a currency when its counter in the bar beside it changes. Other parts of the interface may ask for some too.</summary>
public sealed class CurrencyChangeParticles : AViewBehaviour
{
    [Authored] public ParticleSystem ParticleSystem = null!;
    [Authored] public int EmitCountPerChange = 3;
    [Authored] private CurrencyColorID particleColorID = null!;
    private DynamicCurrencyOverlay _overlay = null!;

    /// <param name="screenPosition">In pixels from the lower left.</param>
    public void SpawnParticles(Vector3 screenPosition, int count, Color color)
    {
        var windows = AGame.Service<WindowManager>();
        // The depth for the conversion is the plane distance of the top canvas, which puts the
        // sparks on its plane; the Z of the argument is replaced.
        var distance = windows.TopUI!.Require<Canvas>().PlaneDistance;
        Emit(count, windows.MainCamera!.ScreenToWorld(screenPosition with { Z = distance }), color);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _overlay = Require<DynamicCurrencyOverlay>();
        ParticleSystem.Stop();
        AGame.RegisterService(this);
    }

    protected override void WhenDestroyed()
    {
        AGame.UnregisterService(this);
        base.WhenDestroyed();
    }

    protected override void OnShow()
    {
        base.OnShow();
        _overlay.OnDisplayedCurrencyUpdatedEvent += OnCurrencyUpdated;
    }

    protected override void OnHide()
    {
        base.OnHide();
        _overlay.OnDisplayedCurrencyUpdatedEvent -= OnCurrencyUpdated;
    }

    /// <summary>
    /// The overlay also reports unchanged numbers, so those give sparks too.
    /// </summary>
    private void OnCurrencyUpdated(DynamicCurrencyOverlayItem item) =>
        Emit(EmitCountPerChange, item.AnimationTarget.Position, item.CurrencyDefinition!.GetColor(particleColorID));

    private void Emit(int count, Vector3 position, Color color)
    {
        ParticleSystem.Emit(count, position, color);
        ParticleSystem.Play();
    }
}
