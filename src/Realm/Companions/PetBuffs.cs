using ardo_msg_buff;
using buff_meta;

namespace Ardo.Realm.Companions;

/// <summary>Moods that pets bring. They go on from zone to zone, and over a break, until their time is over.</summary>
public sealed class PetBuffs(GameServer server) : IFeature
{
    // Who is to be looked at, and when: moods of others cost nothing.
    readonly RollbackDictionary<Avatar, DateTime> m_ends = [];

    public void Register(RequestHandlers handlers)
    {
        server.Arrived += Greet;
        server.Ticked += Tick;
    }

    /// <summary>The mood that somebody is in; 0 for none.</summary>
    public int Of(Character character) => character.Get<PetBuffState>() is { Buff: not 0 } cheer && cheer.End > server.Now ? cheer.Buff : 0;

    /// <summary>Brings somebody into a mood, in place of the one before. False for a buff that the tables don't know.</summary>
    public bool Apply(Avatar avatar, int buff)
    {
        if (server.Data.Find<buff_data>(buff)?.Level_data_list is not [var level, ..])
            return false;
        Detach(avatar);
        PetBuffState cheer = avatar.Character.Get<PetBuffState>();
        (cheer.Buff, cheer.End) = (buff, server.Now.AddMilliseconds(level.Duration_time));
        Stats.Update(avatar, server.Data);
        Greet(avatar);
        return true;
    }

    /// <summary>Every mood passes.</summary>
    public void End(Avatar avatar)
    {
        Detach(avatar);
        Stats.Update(avatar, server.Data);
    }

    void Greet(Avatar avatar)
    {
        PetBuffState cheer = avatar.Character.Get<PetBuffState>();
        if (cheer.Buff == 0)
            return;
        m_ends[avatar] = cheer.End;
        if (cheer.End <= server.Now || server.Data.Find<buff_data>(cheer.Buff)?.Level_data_list is not [var level, ..])
            return;
        buff_info2 info = new()
        {
            Buff_meta_id = cheer.Buff, Buff_level = (short)level.Level, Stack_count = 1, Instant_id = avatar.Id, Effects = [],
            Condition_value = level.Condition_value, Duration_time = Math.Max(1, (int)(cheer.End - server.Now).TotalMilliseconds),
        };
        avatar.Zone.Broadcast(avatar, new sn_buff_attach { UnitInstantId = avatar.Id, Info2 = info }, true);
    }

    void Tick()
    {
        foreach ((Avatar avatar, DateTime end) in m_ends.Where(mood => mood.Value <= server.Now || mood.Key.Player.Avatar != mood.Key).ToArray())
        {
            m_ends.Remove(avatar);
            if (end <= server.Now && avatar.Player.Avatar == avatar)
                End(avatar);
        }
    }

    void Detach(Avatar avatar)
    {
        PetBuffState cheer = avatar.Character.Get<PetBuffState>();
        if (cheer.Buff == 0)
            return;
        avatar.Zone.Broadcast(avatar, new sn_buff_detach { UnitInstantId = avatar.Id, BuffMetaId = cheer.Buff }, true);
        cheer.Buff = 0;
    }
}
