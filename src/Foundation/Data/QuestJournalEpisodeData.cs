namespace Ardo.Data;

/// <summary>An episode of the story and its chapters.</summary>
public sealed class QuestJournalEpisodeData(int nGroupNum, string strGroupName)
{
    public int GroupNum => nGroupNum;

    public string GroupName => strGroupName;

    public List<QuestJournalData> listChapterData { get; } = [];

    public void SortList() => listChapterData.Sort(CompareItem);

    static int CompareItem(QuestJournalData left, QuestJournalData right) =>
        left.QuestInfoData.Chapter_num.CompareTo(right.QuestInfoData.Chapter_num);
}
