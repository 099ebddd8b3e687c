using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using dialogue_meta;
using quest_meta;
using reward_meta;

namespace Ardo.Quests;

/// <summary>The result of a quest: its title and rewards. Confirms itself after a few seconds.</summary>
public sealed class QuestRewardBaseView : Component
{
    const float MAX_TIME = 5;
    const int CHAPTER = 51648, DONE = 52579, DEED = 52655;

    public Label m_labelTitle = null!;
    public Label? m_labelTitle2, m_labelNote;
    public Sprite? m_sprIcon;

    /// <summary>Shown for a completed chapter, in place of <see cref="m_sprIcon"/>.</summary>
    public Node? m_objChapter;
    public RowPool<RewardItem.IRewardData>? m_gridReward;
    public Button m_btnRecv = null!;

    /// <summary>Called when the result has been confirmed.</summary>
    public Action? onRewardGet { get; set; }

    public void Set(QuestRewardUI.QuestRewardParam ended)
    {
        quest_data? row = MetaTable.Instance.Get<quest_data>(ended.MetaId);
        m_labelTitle.Text = ended.chapterInfoData is { } chapter ? chapter.Chapter_name ?? "" : row is null ? ""
            : row.Type.PaysByItself ? QuestTitles.Of(row) : row.Meta_name ?? "";
        m_labelTitle2?.Text = LocalizeText.Translation(ended.chapterInfoData is not null ? CHAPTER
            : row is { Type: QuestType_e.Achievement, Ex_type: 0 } ? DEED : DONE);
        m_objChapter?.Active = ended.chapterInfoData is not null;
        m_sprIcon?.Node.Active = ended.chapterInfoData is null;
        m_sprIcon?.SpriteName = row is null ? "quest_icon_main" : GameDataFunc.GetSymbolName(row.Type, row.Objective_type1, row.Auto_play, row.Retry_type);
        m_labelNote?.Text = ended.chapterInfoData is null
            ? MetaTable.Instance.All<dialogue_data>()
                .FirstOrDefault(line => line.Type == SpeechType_e.ChapterNote && line.Quest_meta_id == ended.MetaId)?.Meta_name ?? "" : "";
        m_gridReward?.Fill(Rewards(ended));
        WidgetTween.Replay(Node);
        m_btnRecv.isEnabled = true;
        StopRoutines();
        After(MAX_TIME, RewardGet);
    }

    protected override void OnDisabled() => StopRoutines();

    /// <summary>Returns the part of a chapter's name after the full stop, such as "The first light" of "Chapter 1. The first light".</summary>
    internal static string ChapterTitle(string? name)
    {
        if (name?.Split('.') is [_, { Length: > 1 } title, ..]) return title[1..];
        Debug.LogError($"A chapter's name has no point: {name}");
        return "";
    }

    static IEnumerable<RewardItem.IRewardData> Rewards(QuestRewardUI.QuestRewardParam ended)
    {
        if (ended.chapterInfoData is { } chapter) return RewardItem.RewardTypeData.Of(chapter.End_quest_reward_meta_id);
        RewardItem.IRewardData[] rewards =
            [.. new MailRewardDirectUI.MailRewardDirectParam(MailRewardDirectUI.eType.Quest, ListGroup: ended.Reward is { } group ? [group] : []).Rewards()];
        // Each town can have its own icon for reputation, which is named in the quest's reward row.
        string? icon = MetaTable.Instance.Get<reward_data>(MetaTable.Instance.Get<quest_data>(ended.MetaId)?.Reward_meta_id_basic ?? 0)
            ?.Reward_type_value_list?.Find(static entry => entry.Type == RewardType_e.repute_point)?.Icon_name;
        foreach (RewardItem.RewardTypeData reward in rewards.OfType<RewardItem.RewardTypeData>())
            if (!string.IsNullOrEmpty(icon) && reward.m_rewardTypeValue is { Type: RewardType_e.repute_point } value) value.Icon_name = icon;
        return rewards;
    }

    [Bound]
    void RewardGet()
    {
        StopRoutines();
        m_btnRecv.isEnabled = false;
        onRewardGet?.Invoke();
    }
}
