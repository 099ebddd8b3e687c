namespace Ardo.Realm.Rankings;

/// <summary>The last snapshot of a character. It is saved separately, so that the character itself needn't be loaded for the rankings.</summary>
[StoredAs("OwnFigures")]
public sealed class RankSnapshotState
{
    public RankSnapshot? Last { get; set; }
}
