/*
 * Subclasses define IsMet, and CheckUnlocked stores its first true result in the serialized flag.
 */
using Newtonsoft.Json;

namespace Tavu.Modules.Unlocking;

/// <summary>Once unlocked it stays so, whatever becomes of the source.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class ARequirement : IUnlockable
{
    [JsonProperty] private bool _unlocked;

    public bool Unlocked => _unlocked;

    /// <summary>
    /// Once the flag is true, IsMet is no longer called. Reading Unlocked alone checks nothing.
    /// </summary>
    public bool CheckUnlocked(bool deepCheck = false) => _unlocked = _unlocked || IsMet();
    public abstract float GetUnlockedRatio();
    public abstract string GetActivationDisplayValue();
    public abstract string GetCurrentDisplayValue();

    protected abstract bool IsMet();
}
