using Ardo.Data;
using ardo_define;
using quest_meta;

namespace Ardo.Quests;

/// <summary>A menu that a main quest unlocks.</summary>
public sealed class MenuContentsPreviewData : PreviewData
{
    public quest_data questMeta = new();
    public string strQuestName = "";

    /// <summary>Chapter and number of the quest.</summary>
    public string strQuestSubName = "";
    public DisplayUIType_e menuType;

    /// <summary>The next feature that the same quest unlocks; null if there is none.</summary>
    public MenuContentsPreviewData? next;

    /// <summary>Called when the announcement has closed.</summary>
    public Action? onContentsOpenHIdeCallback;

    public override string GetStrOpenCondition() =>
        questMeta.Quest_meta_prior is not 0 and var prior && !DataManager.Instance.Access<Quest>().IsComplete(prior) ? strQuestSubName : strQuestName;

    public override int GetConditionValue() => questMeta.Meta_id;

    public override int GetOpenType() => 1;
}
