using Engine.Animation;

namespace Map.Presentation;

/// <summary>Passes what the main clips of a mounted unit tell on to the horse and to the rider, who move apart.</summary>
public sealed class HexUnitHorseriderController : Component
{
    private const string Forward = "Forward";
    private const string Defend = "Defend";

    /// <summary>Its clips call functions of this class.</summary>
    [Authored] public Animator MainAnimator = null!;
    [Authored] public Animator HorseAC = null!;
    [Authored] public Animator RiderAC = null!;

    public void OnForward() => HorseAC.SetFloat(Forward, MainAnimator.GetFloat(Forward));
    public void OnAttack() => TriggerBoth("Attack");
    public void OnDefendStart() => SetDefending(true);
    public void OnDefendEnd() => SetDefending(false);
    public void OnHit() => TriggerBoth("Hit");
    public void OnDeath() => TriggerBoth("Death");

    public void OnReset()
    {
        HorseAC.SetFloat(Forward, 0);
        RiderAC.SetFloat(Forward, 0);
        TriggerBoth("Reset");
    }

    private void SetDefending(bool isDefending)
    {
        HorseAC.SetBool(Defend, isDefending);
        RiderAC.SetBool(Defend, isDefending);
    }

    private void TriggerBoth(string name)
    {
        HorseAC.SetTrigger(name);
        RiderAC.SetTrigger(name);
    }
}
