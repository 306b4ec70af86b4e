using Engine.Rendering;
using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.View.Notifications;

/// <summary>Asks for a toast with a title and a line below it, or with one line alone.</summary>
public readonly record struct CustomNotificationEvent(string? TitleText, string InfoText, Sprite? Icon, Color TitleColor) : IEvent
{
    public CustomNotificationEvent(string infoText, Sprite? icon) : this(null, infoText, icon, Color.White) { }
}

/// <summary>A toast whose words are terms, which are translated.</summary>
public readonly record struct CustomLocalizedNotificationEvent(string? TitleTerm, string InfoTerm, Sprite? Icon, Color TitleColor) : IEvent
{
    public CustomLocalizedNotificationEvent(string infoTerm, Sprite? icon) : this(null, infoTerm, icon, Color.White) { }
}

/// <summary>Asks for a toast with one translated line that has parameters.</summary>
public readonly record struct CustomUniversalNotificationEvent(I2UniversalTranslation Translation, Sprite? Icon) : IEvent;
