using ardo_msg_buff;
using buff_meta;

namespace Ardo.Realm.Companions;

/// <summary>Buffs that characters get from pets. They continue across zone changes and logouts until they expire.</summary>
public sealed class PetBuffs(GameServer server) : IFeature
{
    // When the buffs of online characters expire, so that each tick only checks these.
    readonly RollbackDictionary<Avatar, DateTime> m_ends = [];

    public void Register(RequestHandlers handlers)
    {
        server.Arrived += Greet;
        server.Ticked += Tick;
    }

    /// <summary>Returns the character's pet buff; 0 for none.</summary>
    public int Of(Character character) => character.Get<PetBuffState>() is { Buff: not 0 } cheer && cheer.End > server.Now ? cheer.Buff : 0;

    /// <summary>Gives a character a pet buff, replacing the previous one. Returns false for an unknown buff.</summary>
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

    /// <summary>Removes the character's pet buff.</summary>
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
