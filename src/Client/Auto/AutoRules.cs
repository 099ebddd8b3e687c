using ardo_define;
using Ardo.Data;
using Ardo.Quests;

namespace Ardo.Auto;

/// <summary>Checks whether automatic play is allowed.</summary>
public static class AutoRules
{
    /// <summary>Whether automatic play is disabled in this zone.</summary>
    public static bool IsDisabledHere => DataManager.Instance.Access<Data.World>().ZoneMetaData is { Auto_play: false };

    /// <summary>Whether the zone or the current story quest disables automatic play.</summary>
    public static bool IsAutoPlayImpossible()
    {
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest)) return false;
        if (IsDisabledHere) return true;
        return QuestHandler.GetFirstQuestByType(QuestType_e.Main) is { IsAbleQuest: true, MetaData.Auto_play: false };
    }
}
