using Engine.Ui;

namespace Tavu.View;

/// <summary>
/// Fills the object that it stands on with one row for each item of a list. Rows are kept and used again the next time.
/// For a few hundred items and less; longer ones are for a <see cref="RecyclingList"/>.
/// </summary>
public sealed class RowList : Component
{
    /// <summary>A template, or an object of the list, which then becomes its first row.</summary>
    [Authored] public SceneObject? Row;

    private readonly List<FilledRow> _rows = [];

    /// <summary>The rows that are shown.</summary>
    public IEnumerable<SceneObject> Rows => _rows.Where(row => row.Shown.Exists() && row.Shown.ActiveSelf).Select(row => row.Shown);

    /// <summary>The row of an item may have shown another before: set all that differs. Without <paramref name="chosen"/> its button is left alone.</summary>
    public void Fill<T>(IReadOnlyCollection<T> items, Action<SceneObject, T> show, Action<T>? chosen = null)
    {
        _rows.RemoveAll(row => !row.Shown.Exists());
        while (_rows.Count < items.Count)
            _rows.Add(new FilledRow(MakeRow()));
        var next = 0;
        foreach (var item in items)
        {
            var row = _rows[next++];
            row.SetChosen(chosen == null ? null : () => chosen(item));
            row.Shown.SetActive(true);
            TryShow(row.Shown, item, show);
        }
        foreach (var row in _rows.Skip(next))
        {
            row.SetChosen(null);
            row.Shown.SetActive(false);
        }
    }

    /// <summary>Fills rows that have a class of their own.</summary>
    public void Fill<T, TRow>(IReadOnlyCollection<T> items, Action<TRow, T> show, Action<T>? chosen = null) where TRow : class =>
        Fill(items, (row, item) => show(row.Require<TRow>(), item), chosen);

    public void Clear() => Fill<object>([], (_, _) => { });

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (_rows.Count == 0 && Row.Exists() && Row.Transform.Parent == Transform)
            Row.SetActive(false);
    }

    /// <summary>Rather no row than one that still shows another item.</summary>
    private static void TryShow<T>(SceneObject row, T item, Action<SceneObject, T> show)
    {
        try
        {
            show(row, item);
        }
        catch (Exception error)
        {
            Debug.LogException(error, row);
            row.SetActive(false);
        }
    }

    private SceneObject MakeRow()
    {
        if (!Row.Exists())
            throw new InvalidOperationException($"The list '{SceneObject.Name}' has no row.");
        return _rows.Count == 0 && Row.Transform.Parent == Transform ? Row : Copy(Row, Transform);
    }

    /// <summary>A row, and what its button does at present.</summary>
    private sealed class FilledRow(SceneObject shown)
    {
        private Action? _chosen;

        public SceneObject Shown => shown;

        public void SetChosen(Action? chosen)
        {
            if (_chosen == null && chosen == null)
                return;
            var clicked = shown.Require<Button>().Clicked;
            if (_chosen != null)
                clicked.Remove(_chosen);
            _chosen = chosen;
            if (chosen != null)
                clicked.Add(chosen);
        }
    }
}
