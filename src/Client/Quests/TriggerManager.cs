/*
 * Loads the dialogue triggers of the player's zone once, with the uses that the character has
 * left, and then checks at a fixed interval whether the player stands in one that is due. Look
 * starts at most one trigger per check and remembers its id in m_nCurrentTriggerId, which blocks
 * further starts until a check finds none due. IsDue holds the conditions, and the use count and
 * repeat time that Look writes feed back into it.
 */
using Ardo.CutScenes;
using Ardo.Data;
using Ardo.World;

namespace Ardo.Quests;

/// <summary>Starts dialogues and cut-scenes when the player comes to certain places.</summary>
public sealed class TriggerManager : Component
{
    const float LOOK = 0.1f;

    IReadOnlyList<Data.World.ZoneTriggerDialogueData> m_listZoneTrigger = [];
    int m_nCurrentTriggerId;

    static Data.Account Account => DataManager.Instance.Access<Data.Account>();

    protected override void OnCreated()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        m_listZoneTrigger = world.GetZoneDialogueTriggerList(world.ZoneMetaID);
        Dictionary<int, TriggerUserData.TriggerInfo> used = Account.GetTriggerData(Account.CharacterDbID);
        // A saved count takes precedence over the one in the trigger's data, so uses that were
        // spent earlier stay spent.
        foreach (Data.World.ZoneTriggerDialogueData trigger in m_listZoneTrigger)
            trigger.UseCount = used.TryGetValue(trigger.TriggerMetaID, out TriggerUserData.TriggerInfo? known) ? known.UseCount : trigger.TriggerData.Use_count;
        if (m_listZoneTrigger.Count > 0) Every(LOOK, Look);
    }

    /// <summary>Starts the next trigger only when the player has left the place of the current one.</summary>
    void Look()
    {
        // Nothing starts behind a loading screen, a film or a dialogue.
        if (UnitManager.Instance?.PC is not { } pc || !PlayerAttention.SeesZone || PlayerAttention.IsTalking) return;
        long now = TimeManager.ServerTicks;
        if (m_listZoneTrigger.FirstOrDefault(trigger => IsDue(trigger, pc.p_Transform.Position, now)) is not { } due)
        {
            // This is also reached while the player still stands in the place, once the trigger
            // has no uses left or waits for its repeat time.
            m_nCurrentTriggerId = 0;
            return;
        }
        if (m_nCurrentTriggerId != 0) return;
        m_nCurrentTriggerId = due.TriggerMetaID;
        // The count is lowered before it is passed on, so a trigger with 3 uses saves 2. At 0,
        // IsDue rejects it.
        if (!due.IsLimitUse) Account.SaveTriggerInfo(Account.CharacterDbID, due.TriggerMetaID, --due.UseCount, due.RepeatTime);
        // Repeat_time is in seconds and the clock in ticks: 30 becomes 300,000,000 ticks after
        // now.
        if (due.TriggerData.Repeat_time != 0) due.RepeatTime = now + (due.TriggerData.Repeat_time * TimeSpan.TicksPerSecond);
        if (!string.IsNullOrEmpty(due.TriggerData.Cut_scene)) TimelineCutSceneManager.Instance?.LoadCutScene(due.TriggerData.Cut_scene);
        else QuestProcessor.Say(due.TriggerData.Dialog_group_id);
    }

    static bool IsDue(Data.World.ZoneTriggerDialogueData trigger, Vector3 here, long now) => (trigger.IsLimitUse || trigger.UseCount > 0)
        && (trigger.TriggerData.Repeat_time == 0 || trigger.RepeatTime <= now) && Vector3.DistanceSquared(trigger.Position, here) < trigger.Radius
        && (trigger.TriggerData.Check_quest_meta_id == 0
            || DataManager.Instance.Access<Quest>().GetInfo(trigger.TriggerData.Check_quest_meta_id) is { IsAbleQuest: true });
}
