namespace Ardo.Realm.Rankings;

/// <summary>A character's figures, kept beside it, so that it need not be woken up to be ranked.</summary>
[StoredAs("OwnFigures")]
public sealed class RankSnapshotState
{
    public RankSnapshot? Last { get; set; }
}
