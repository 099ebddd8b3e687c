using ardo_define;
using Ardo.Data;
using Ardo.Quests;

namespace Ardo.Auto;

/// <summary>Where and for what the character may act by itself.</summary>
public static class AutoRules
{
    /// <summary>Nobody fights by himself in this zone.</summary>
    public static bool IsByHandHere => DataManager.Instance.Access<Data.World>().ZoneMetaData is { Auto_play: false };

    /// <summary>The zone, or the part of the story that goes on, wants the player's own hand.</summary>
    public static bool IsAutoPlayImpossible()
    {
        if (UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest)) return false;
        if (IsByHandHere) return true;
        return QuestHandler.GetFirstQuestByType(QuestType_e.Main) is { IsAbleQuest: true, MetaData.Auto_play: false };
    }
}
