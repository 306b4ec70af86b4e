namespace Tavu.Modules.Unlocking;

/// <summary>Something that is locked until the player has done enough.</summary>
public interface IUnlockable
{
    bool Unlocked { get; }

    /// <summary>0 to 1.</summary>
    float GetUnlockedRatio();
    bool CheckUnlocked(bool deepCheck = false);
}

public interface IRequirement : IUnlockable
{
    IRequirement GetCopy();
}

public interface INumericValueRequirement
{
    double CurrentValue { get; }
    double ActivationValue { get; }
    double StartValue { get; }
    void LoadCurrentValueAsStartValue();
}

public interface ISaveEnabled
{
    string SaveID { get; }
    void SaveToObject(object target);
    void LoadFromObject(object source);
}
