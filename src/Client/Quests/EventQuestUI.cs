namespace Ardo.Quests;

/// <summary>How the window of event quests is shown.</summary>
public static class EventQuestUI
{
    public enum eUIType
    {
        Popup = 1,
    }
}
