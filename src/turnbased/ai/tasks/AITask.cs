using System.Text;
using Tavu.Currency;

namespace Tavu.TurnBasedGame.AI;

/// <summary>Something that a computer player could do this turn. The more important, the sooner.</summary>
public interface IAITask
{
    /// <summary>Goes before equally important tasks and before less important ones, if they are without it.</summary>
    bool HasPriority { get; }
    int Importance { get; }

    /// <summary>Others may have been carried out since it was proposed.</summary>
    bool IsValid(AGameStateController gameStateController);

    /// <summary>Raises the same action as a human, and waits until the map has shown it.</summary>
    IEnumerator Execute(AGameStateController gameStateController);
}

public interface IPurchaseAITask : IAITask
{
    CurrencyAmountInt[]? Cost { get; }

    /// <summary>One line for the log.</summary>
    void PrintInfo(StringBuilder stringBuilder);
}

public interface IMapEntityAITask<out T> : IAITask
{
    /// <summary>What it is about.</summary>
    T MapEntity { get; }
}

public interface IMapEntityPurchaseAITask<out T> : IPurchaseAITask, IMapEntityAITask<T>
{
    /// <summary>Chosen by whoever has made it.</summary>
    object? Params { get; }
}

/// <summary>A task with a place among others.</summary>
public abstract class AITask(int importance, bool hasPriority) : IAITask
{
    public const int LowImportance = 100;
    public const int MediumImportance = 200;
    public const int HighImportance = 300;

    public virtual bool HasPriority { get; set; } = hasPriority;
    public virtual int Importance { get; set; } = importance;

    public abstract bool IsValid(AGameStateController gameStateController);
    public abstract IEnumerator Execute(AGameStateController gameStateController);

    /// <summary>The most important first, behind those that are as important.</summary>
    public static void AddTaskToOrderedList<T>(List<T> list, T task) where T : IAITask =>
        Insert(list, task, known => task.HasPriority && !known.HasPriority || known.Importance < task.Importance);

    /// <summary>The least important first.</summary>
    public static void AddTaskToReverseOrderedList<T>(List<T> list, T task) where T : IAITask =>
        Insert(list, task, known => !task.HasPriority && known.HasPriority || task.Importance < known.Importance);

    private static void Insert<T>(List<T> list, T task, Predicate<T> comesLater)
    {
        var place = list.FindIndex(comesLater);
        list.Insert(place < 0 ? list.Count : place, task);
    }
}
