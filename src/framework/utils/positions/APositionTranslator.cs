/*
 * Ties a translator's registration as a service to its lifetime and to one authored switch, and
 * leaves the conversions to subclasses. Creation, destruction and the setter all go through
 * UpdateRegistration, which acts only when the wanted state differs from the present one.
 */
namespace Tavu.Utils.PositionTranslator;

/// <summary>A translator that others may find as a service under its own class.</summary>
public abstract class APositionTranslator : Component, IPositionTranslator
{
    [Authored] private bool _registerAsService;

    public bool RegisterAsService { get => _registerAsService; set => SetRegisterAsService(value); }

    public void SetRegisterAsService(bool registerAsService)
    {
        _registerAsService = registerAsService;
        UpdateRegistration(registerAsService);
    }

    public abstract Vector3 WorldToViewport(Vector3 point);
    public abstract Vector3 ViewportToWorld(Vector3 point);
    public abstract Vector3 WorldToScreen(Vector3 point);
    public abstract Vector3 ScreenToWorld(Vector3 point);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        UpdateRegistration(_registerAsService);
    }

    protected override void WhenDestroyed()
    {
        UpdateRegistration(false);
        base.WhenDestroyed();
    }

    private void UpdateRegistration(bool wanted)
    {
        // The question is about this very object, so destroying a translator that is not the
        // registered one leaves the other in place. GetType() makes the concrete class the key.
        if (!AGame.HasInstance || AGame.IsServiceRegisteredWith(GetType(), this) == wanted)
            return;
        if (wanted)
            AGame.RegisterService(GetType(), this);
        else
            AGame.UnregisterService(GetType(), this);
    }
}
