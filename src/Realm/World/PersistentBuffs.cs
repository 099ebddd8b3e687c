using Ardo.Realm.Companions;
using Ardo.Wire;
using ardo_msg_buff;
using ardo_msg_inventory;
using buff_meta;
using item_meta;

namespace Ardo.Realm.World;

/// <summary>
/// Buffs that last across zones, for example from potions and hot spots. They end when their time is up, or when the character dies where potions are
/// allowed. They are saved, so a reconnect or a restart of the server doesn't end them.
/// </summary>
public sealed class PersistentBuffs(GameServer server) : IFeature
{
    static readonly TimeSpan s_sip = TimeSpan.FromSeconds(3);

    /// <summary>While a buff is paused, its end moves constantly. To write less to the disk, the saved end is only updated at this interval.</summary>
    static readonly TimeSpan s_savedEvery = TimeSpan.FromMinutes(1);

    readonly RollbackList<Held> m_held = [];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_buff_force_detach>(DetachByPlayer);
        server.Arrived += avatar =>
        {
            Remember(avatar.Character);
            m_held.FindAll(held => held.Character == avatar.Character).ForEach(held => Show(avatar, held));
        };
        server.Ticked += Tick;
    }

    /// <summary>Uses an item for its buff. Returns false if the item has no buff or needs a higher character level.</summary>
    public bool UseItem(Avatar avatar, Item item, item_data row)
    {
        if (row.Use_limit_level > avatar.Character.Level
            || server.Data.Find<buff_data>(PotionRules.BuffOf(row)) is not { Level_data_list: [var level, ..] } buff)
            return false;
        if (buff.Group != 0 && m_held.Exists(held => held.Character == avatar.Character && IsKin(held, buff) && held.Level.Level >= level.Level))
        {
            avatar.Player.Refuse<sa_item_use>(ResultCode_e.ITEM_USE);
            return true;
        }
        avatar.Player.Send(new sa_item_use { Itemdbid = item.Id, Itemmetaid = item.MetaId });
        Give(avatar, buff, level);
        server.Inventory.Take(avatar.Character, item, 1);
        return true;
    }

    /// <summary>Gives a buff that stays with the character in all zones until its time is up.</summary>
    public void Give(Avatar avatar, int id, int level = 1)
    {
        if (server.Data.Find<buff_data>(id) is { Level_data_list: { Count: > 0 } levels } buff)
            Give(avatar, buff, levels[Math.Min(level, levels.Count) - 1]);
    }

    /// <summary>Returns the level of the character's buff with this ID or of the same group; 0 for none.</summary>
    public int LevelOf(Avatar avatar, int id) => server.Data.Find<buff_data>(id) is not { } buff ? 0
        : m_held.Where(held => held.Character == avatar.Character && (held.Id == id || IsKin(held, buff))).Select(held => (int)held.Level.Level)
            .DefaultIfEmpty().Max();

    /// <summary>Ends a buff early.</summary>
    public void Remove(Avatar avatar, int id) => m_held.FindAll(held => held.Character == avatar.Character && held.Id == id).ForEach(held => End(held));

    /// <summary>
    /// Extends a character's buffs of one pause type by the time that has passed during the pause. <paramref name="isLast"/> says that the pause is over; then
    /// the exact end is saved.
    /// </summary>
    public void Pause(Character character, PauseType_e type, TimeSpan passed, bool isLast)
    {
        PersistentBuffState saved = character.Get<PersistentBuffState>();
        foreach (Held held in m_held.Where(held => held.Character == character && server.Data.Find<buff_data>(held.Id)?.Pause_type == type))
        {
            held.End += passed;
            if (isLast || held.End - saved.All.GetValueOrDefault(held.Id).End >= s_savedEvery)
                saved.All[held.Id] = (held.Level.Level, held.End);
        }
    }

    void Give(Avatar avatar, buff_data buff, BuffLevelData level)
    {
        // Only the strongest buff of a group has an effect.
        m_held.FindAll(held => held.Character == avatar.Character && held.Id != buff.Meta_id && IsKin(held, buff)).ForEach(held => End(held));
        m_held.RemoveAll(held => held.Character == avatar.Character && held.Id == buff.Meta_id);
        Keep(avatar.Character, buff.Meta_id, level, server.Now.AddMilliseconds(level.Duration_time));
        Show(avatar, m_held[^1]);
    }

    void Keep(Character character, int id, BuffLevelData level, DateTime end)
    {
        m_held.Add(new(character, id, level, end) { NextSip = server.Now + s_sip });
        character.Get<PersistentBuffState>().All[id] = (level.Level, end);
    }

    /// <summary>
    /// Restores the saved buffs that still have time left. The others are deleted only when their date has certainly passed, since the computer's clock may be
    /// ahead.
    /// </summary>
    void Remember(Character character)
    {
        foreach ((int id, (int rank, DateTime end)) in character.Get<PersistentBuffState>().All
            .Where(kept => !m_held.Exists(held => held.Character == character && held.Id == kept.Key)).ToArray())
        {
            if (end > server.Now && server.Data.Find<buff_data>(id)?.Level_data_list?.Find(level => level.Level == rank) is { } level)
                Keep(character, id, level, end);
            else if (end <= server.Clock.Reached)
                character.Get<PersistentBuffState>().All.Remove(id);
        }
    }

    bool IsKin(Held held, buff_data buff) => buff.Group != 0 && server.Data.Find<buff_data>(held.Id)?.Group == buff.Group;

    void Show(Avatar avatar, Held held)
    {
        held.Bearer = avatar;
        Tell(avatar, held, new sn_buff_attach { UnitInstantId = avatar.Id, Info2 = InfoOf(avatar, held) });
    }

    /// <summary>Returns the character's buffs that other players see, too.</summary>
    internal IEnumerable<buff_info2> SeenBuffsOf(Avatar avatar) =>
        m_held.Where(held => held.Present == avatar && IsSeen(held)).Select(held => InfoOf(avatar, held));

    bool IsSeen(Held held) => server.Data.Find<buff_data>(held.Id)?.Notify_scope == NotifyScope_e.Broadcast;

    void Tell(Avatar avatar, Held held, Record message)
    {
        if (IsSeen(held))
            avatar.Zone.Broadcast(avatar, message, true);
        else
            avatar.Player.Send(message);
    }

    buff_info2 InfoOf(Avatar avatar, Held held) => new()
    {
        Buff_meta_id = held.Id, Buff_level = (short)held.Level.Level, Stack_count = 1, Instant_id = avatar.Id, Effects = [],
        Condition_value = held.Level.Condition_value, Duration_time = Math.Max(1, (int)(held.End - server.Now).TotalMilliseconds),
    };

    void DetachByPlayer(Player player, cq_buff_force_detach request)
    {
        Held? found = m_held.Find(held => held.Bearer == player.Avatar && held.Id == request.Buff_meta_id);
        Buff? buff = player.Avatar?.Buffs.Find(buff => !buff.IsBad && buff.Row.Meta_id == request.Buff_meta_id);
        PetBuffs cheers = server.Get<PetBuffs>();
        bool mood = request.Buff_meta_id != 0 && player.Avatar is { } avatar && cheers.Of(avatar.Character) == request.Buff_meta_id;
        if (found is null && buff is null && !mood)
        {
            player.Refuse<sa_buff_force_detach>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        player.Send(new sa_buff_force_detach { Buff_meta_id = request.Buff_meta_id });
        if (mood)
            cheers.End(player.Avatar!);
        if (found is not null)
            End(found);
        if (buff is not null)
            server.Get<SkillBuffs>().Detach(buff);
    }

    void Tick()
    {
        for (int i = m_held.Count - 1; i >= 0; i--)
        {
            Held held = m_held[i];
            // Where potions are forbidden, these buffs don't heal either. A defeat doesn't end them there, since the character gets up again seconds later.
            Avatar? drinker = held.Present is { } avatar && PotionRules.AreAllowed(avatar.Zone.Row.Type, new(avatar.TeamId)) ? avatar : null;
            if (drinker is { IsDead: true })
                End(held);
            else if (server.Now >= held.End)
                End(held, isOver: true);
            else if (server.Now >= held.NextSip && drinker is not null && drinker.Hp < drinker.MaxHp)
            {
                held.NextSip = server.Now + s_sip;
                drinker.Zone.ChangeHealth(drinker, held.Level.Condition_value);
            }
        }
    }

    /// <summary>Ends a buff. If its time is over, it stays saved until <see cref="Remember"/> deletes it.</summary>
    void End(Held held, bool isOver = false)
    {
        m_held.Remove(held);
        if (!isOver)
            held.Character.Get<PersistentBuffState>().All.Remove(held.Id);
        if (held.Present is { } avatar)
            Tell(avatar, held, new sn_buff_detach { UnitInstantId = avatar.Id, BuffMetaId = held.Id });
    }

    sealed record Held(Character Character, int Id, BuffLevelData Level, DateTime End)
    {
        /// <summary>The end of the buff, which moves later while the buff is paused.</summary>
        public DateTime End { get; set; } = End;

        public DateTime NextSip { get; set; }

        public Avatar? Bearer { get; set; }

        /// <summary>The avatar with the buff; null while the character is in no zone.</summary>
        public Avatar? Present =>
            Bearer is { } avatar && avatar.Player.Avatar == avatar && avatar.Zone.Find(avatar.Id) == avatar ? avatar : null;
    }

    /// <summary>The persistent buffs of a character: level and end, by buff ID.</summary>
    [StoredAs("Blessings")]
    public sealed class PersistentBuffState
    {
        public Dictionary<int, (int Level, DateTime End)> All { get; set; } = [];
    }
}
