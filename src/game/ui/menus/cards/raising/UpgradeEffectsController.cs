using Engine.Animation;
using Engine.Ui;

namespace UI.Menu.EquipView;

/// <summary>Lets a window shake when a card in it becomes better.</summary>
public sealed class UpgradeEffectsController : Component
{
    [Authored] private RectTransform mainContainer = null!;
    /// <summary>Seconds between two values that rise.</summary>
    [Authored] public float UpgradeFxDelay { get; private set; } = 0.33f;
    /// <summary>Seconds.</summary>
    [Authored] private float shakeTime = 0.21f;
    /// <summary>How far it is thrown at first, in canvas units for each second that is left.</summary>
    [Authored] private float shakeMult = 20;

    /// <param name="time">Seconds; -1 stands for the usual ones.</param>
    public void Shake(float time = -1)
    {
        var seconds = time < 0 ? shakeTime : time;
        mainContainer.TweenShake(seconds, new Vector3(seconds * shakeMult, seconds * shakeMult, 0), 20).RealTime();
    }
}
