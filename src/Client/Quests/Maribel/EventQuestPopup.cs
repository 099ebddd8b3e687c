using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>The list of event quests for players who open it without talking to the NPC Maribel.</summary>
public sealed class EventQuestPopup : EventQuestUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestEventPopup;
}
