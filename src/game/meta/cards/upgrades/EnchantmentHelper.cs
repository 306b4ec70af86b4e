namespace InventorySystem;

/// <param name="NeededTokens">For this grade alone.</param>
/// <param name="CumulativeNeededTokens">For all grades up to this one.</param>
public readonly record struct GradeHelpItem(int Grade, int NeededTokens, int CumulativeNeededTokens);

/// <summary>How far a number of tokens brings a card on its way through the grades.</summary>
/// <param name="TotalFill">Grades as one number: 1.5 is half way from the first to the second.</param>
/// <param name="CurrentProgress">Tokens towards the next grade; beyond the last one, more than that needs.</param>
public readonly record struct TokenState(float TotalFill, float CurrentProgress, int NextNeededValue, int NextGrade, int MaxGrade)
{
    public int CurrentGrade => CurrentProgress >= NextNeededValue ? NextGrade : NextGrade - 1;
    public float CurrentFill => TotalFill - NextGrade + 1;
}

/// <summary>Foresees the grade of a card that is given tokens. It needs a card with grades.</summary>
public sealed class EnchantmentHelper
{
    private readonly List<GradeHelpItem> _gradeHelperList = [default];
    private readonly int _baseGrade;
    private readonly int _baseTotalExpTokens;

    public EnchantmentHelper(ItemInstance item)
    {
        _baseGrade = item.Grade;
        _baseTotalExpTokens = item.ExtraExpTokens;
        foreach (var (grade, price) in item.GradeDefinition?.GradeDefinitions.OrderBy(step => step.Grade) ?? Enumerable.Empty<GradeDefinitionItem>())
        {
            _gradeHelperList.Add(new GradeHelpItem(grade, price, _gradeHelperList[^1].CumulativeNeededTokens + price));
            if (grade <= item.Grade)
                _baseTotalExpTokens += price;
        }
    }

    /// <summary>What the card would be given.</summary>
    public int SelectedTokens { get; set; }

    /// <summary>With those that it had already.</summary>
    public int CurrentTotalTokens => _baseTotalExpTokens + SelectedTokens;

    /// <summary>The last grade is not reached yet.</summary>
    public bool CanAddTokens => CurrentTotalTokens < _gradeHelperList[^1].CumulativeNeededTokens;

    public TokenState GetCurrentState() => GetState(CurrentTotalTokens);

    /// <param name="totalTokenProgress">Counted from the first grade on.</param>
    public TokenState GetState(float totalTokenProgress)
    {
        // A card that has just reached a grade stands at the empty beginning of the next one.
        var next = _gradeHelperList.FindIndex(1, step => totalTokenProgress <= step.CumulativeNeededTokens && step.Grade != _baseGrade);
        var (grade, needed, cumulative) = _gradeHelperList[next < 0 ? ^1 : next];
        var progress = Math.Max(0, totalTokenProgress - (cumulative - needed));
        return new TokenState(progress / needed + grade - 1, progress, needed, grade, _gradeHelperList[^1].Grade);
    }
}
