namespace Ardo.Realm.Rankings;

/// <summary>A character's figures, kept beside it, so that it need not be woken up to be ranked.</summary>
public sealed class OwnFigures
{
    public Figures? Last { get; set; }
}
