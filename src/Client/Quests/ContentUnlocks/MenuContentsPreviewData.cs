using Ardo.Data;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>A menu that a quest of the main story opens.</summary>
public sealed class MenuContentsPreviewData : PreviewData
{
    public quest_data questMeta = new();
    public string strQuestName = "";

    /// <summary>Chapter and place of the quest.</summary>
    public string strQuestSubName = "";
    public DisplayUIType_e menuType;

    /// <summary>What the same quest opens as well; it is announced afterwards.</summary>
    public MenuContentsPreviewData? next;

    /// <summary>What follows when the player has seen it.</summary>
    public Action? onContentsOpenHIdeCallback;

    public override string GetStrOpenCondition() =>
        questMeta.Quest_meta_prior is not 0 and var prior && !DataManager.Instance.Access<Quest>().IsComplete(prior) ? strQuestSubName : strQuestName;

    public override int GetConditionValue() => questMeta.Meta_id;

    public override int GetOpenType() => 1;
}
