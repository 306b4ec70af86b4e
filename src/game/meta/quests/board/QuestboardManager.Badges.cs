/*
 * Adds to the manager a notification method with an empty body.
 */
namespace Questboard;

public sealed partial class QuestboardManager
{
    public void UpdateNotifications() { }
}
