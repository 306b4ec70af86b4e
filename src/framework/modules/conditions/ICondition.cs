namespace Tavu.Modules;

/// <summary>An authored question: is the player far enough, is the offer still there? Conditions can be put together into trees.</summary>
public interface ICondition
{
    bool Evaluate();
}

public enum BoolActivationRule { IsTrue, IsFalse }
