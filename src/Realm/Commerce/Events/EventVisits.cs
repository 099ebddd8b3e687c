namespace Ardo.Realm.Commerce;

/// <summary>Some events have an NPC who gives each character a reward or a buff once a day.</summary>
public sealed class EventVisits(GameServer server) : IFeature
{
    /// <summary>Hands out the daily gift when a character talks to the NPC. Returns false if there is none or it was collected already.</summary>
    internal bool GiveDailyGift(Avatar avatar, Creature person)
    {
        if (server.Get<LiveEvents>().AllRunning
            .LastOrDefault(row => row.Npc_unit_meta_id == person.Row.Meta_id && (row.Reward_meta_id != 0 || row.Buff_meta_id != 0)) is not { } row)
            return false;
        Dictionary<int, DateTime> visits = avatar.Character.Get<EventVisitState>().Days;
        DateTime today = server.Calendar.Today;
        if (visits.GetValueOrDefault(row.Meta_id) >= today)
            return false;
        visits[row.Meta_id] = today;
        if (row.Reward_meta_id != 0)
            Rewards.Give(avatar, row.Reward_meta_id, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_ATTENDANCE_EVENT);
        else
            server.Buffs.Give(avatar, row.Buff_meta_id);
        return true;
    }
}
