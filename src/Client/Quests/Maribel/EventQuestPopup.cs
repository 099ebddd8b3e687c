using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>The same list, opened away from Maribel.</summary>
public sealed class EventQuestPopup : EventQuestUI
{
    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestEventPopup;
}
