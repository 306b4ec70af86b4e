using Tavu.View.Notifications;

namespace UI.LevelUI;

/// <summary>The notices of a match.</summary>
public class HexInGameNotificationManager : InGameNotificationManager;
