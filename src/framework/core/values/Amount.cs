namespace Tavu.DataStructures.Amount;

public enum AmountType
{
    Absolute,

    /// <summary>A factor that the user applies to a quantity of its own.</summary>
    Relative,
}

/// <summary>A quantity that is given as such or as a part of another one.</summary>
public struct Amount
{
    [Authored] public AmountType Type;
    [Authored] public float AbsoluteValue;
    [Authored] public float RelativeValue;

    public Amount(AmountType type, float value)
    {
        Type = type;
        Value = value;
    }

    public float Value
    {
        readonly get => Type == AmountType.Absolute ? AbsoluteValue : RelativeValue;
        set
        {
            if (Type == AmountType.Absolute)
                AbsoluteValue = value;
            else
                RelativeValue = value;
        }
    }
}
