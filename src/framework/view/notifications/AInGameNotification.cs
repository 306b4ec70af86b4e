using Engine.Rendering;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.View.Notifications;

public interface IInGameNotification;

/// <summary>What a toast says.</summary>
public abstract class AInGameNotification(Sprite? icon) : IInGameNotification
{
    public virtual void Apply(InGameNotificationView view)
    {
        view.Icon.Sprite = icon.OrNull() ?? view.StandardIcon;
        view.Icon.IsEnabled = view.Icon.Sprite.Exists();
    }
}

public sealed class InGameNotification(string titleText, string descriptionText, Color titleColor, Sprite? icon) : AInGameNotification(icon)
{
    public override void Apply(InGameNotificationView view)
    {
        view.ShowTitle(titleColor);
        view.SetTitleText(titleText);
        view.SetDescriptionText(descriptionText);
        base.Apply(view);
    }
}

public sealed class InGameInfoNotification(string infoText, Sprite? icon) : AInGameNotification(icon)
{
    public override void Apply(InGameNotificationView view)
    {
        view.ShowInfo();
        view.SetInfoText(infoText);
        base.Apply(view);
    }
}

public sealed class LocalizedInGameNotification(string titleTerm, string descriptionTerm, Color titleColor, Sprite? icon, string? soundName = null) : AInGameNotification(icon)
{
    public string? SoundName { get; } = soundName;

    public override void Apply(InGameNotificationView view)
    {
        view.ShowTitle(titleColor);
        view.SetTitleTerm(titleTerm);
        view.SetDescriptionTerm(descriptionTerm);
        base.Apply(view);
    }
}

public sealed class LocalizedInGameInfoNotification(string infoTerm, Sprite? icon, params ILocalizeParam[]? parameters) : AInGameNotification(icon)
{
    public override void Apply(InGameNotificationView view)
    {
        view.ShowInfo();
        if (parameters is { Length: > 0 })
            view.SetInfoUniversalParams(parameters);
        view.SetInfoTerm(infoTerm);
        base.Apply(view);
    }
}

public sealed class UniversalInGameNotification(I2UniversalTranslation translation, string descriptionTerm, Color titleColor, Sprite? icon) : AInGameNotification(icon)
{
    public override void Apply(InGameNotificationView view)
    {
        view.ShowTitle(titleColor);
        view.SetTitleUniversalParams(translation.LocalizeParams);
        view.SetTitleTerm(translation.Term);
        view.SetDescriptionTerm(descriptionTerm);
        base.Apply(view);
    }
}

public sealed class UniversalInGameInfoNotification(I2UniversalTranslation translation, Sprite? icon) : AInGameNotification(icon)
{
    public override void Apply(InGameNotificationView view)
    {
        view.ShowInfo();
        view.SetInfoUniversalParams(translation.LocalizeParams);
        view.SetInfoTerm(translation.Term);
        base.Apply(view);
    }
}

public sealed class UniversalDescInGameNotification(string titleTerm, I2UniversalTranslation descriptionTranslation, Color titleColor, Sprite? icon) : AInGameNotification(icon)
{
    public override void Apply(InGameNotificationView view)
    {
        view.ShowTitle(titleColor);
        view.SetTitleTerm(titleTerm);
        view.SetDescriptionUniversalParams(descriptionTranslation.LocalizeParams);
        view.SetDescriptionTerm(descriptionTranslation.Term);
        base.Apply(view);
    }
}
