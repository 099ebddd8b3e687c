/*
 * Holds one episode's chapters in a public list that doesn't order itself, so SortList must run
 * after chapters are added to restore Chapter_num order.
 */
namespace Ardo.Data;

/// <summary>A story episode and its chapters.</summary>
public sealed class QuestJournalEpisodeData(int nGroupNum, string strGroupName)
{
    public int GroupNum => nGroupNum;

    public string GroupName => strGroupName;

    public List<QuestJournalData> listChapterData { get; } = [];

    public void SortList() => listChapterData.Sort(CompareItem);

    static int CompareItem(QuestJournalData left, QuestJournalData right) =>
        left.QuestInfoData.Chapter_num.CompareTo(right.QuestInfoData.Chapter_num);
}
