using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Wire;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_inventory;
using ardo_msg_lobby;
using ardo_msg_skill;
using action_meta;
using character_meta;
using item_meta;
using skill_meta;
using unit_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo.Benchmarks;

/// <summary>
/// A simulated player without graphics, driven by the realm's simulated clock. It hunts monsters of its level without a pause, uses every skill as soon as its
/// cool-down ends, drinks potions, equips the best items that it finds and levels its skills. It never dodges.
/// </summary>
sealed class LevelingPlayer : IDisposable
{
    const double FRAMES = 30, WALK_LOOK = 0.25, PING = 1, REST = 0.5, FALLEN = 5, STUCK = 15;
    const int DRAUGHT = 30000001, SUPPLY = 20;

    readonly LocalRealm m_realm;
    readonly TestClient m_client;
    readonly string m_name;
    readonly Dictionary<int, double> m_ready = [];
    readonly List<(double Time, cn_skill_hit Hit)> m_hits = [];
    readonly List<int> m_blows;
    readonly HashSet<int> m_shown = [];
    double m_next, m_nextPing, m_began;
    int m_blow, m_zone, m_level, m_least;

    public LevelingPlayer(LocalRealm realm, int kind, string name)
    {
        (m_realm, m_name, m_client) = (realm, name, new(realm));
        m_client.Login(name);
        character_data row = Data.Find<character_data>(kind)!;
        long id = m_client.Ask<sa_lobby_add_character>(new cq_lobby_add_character
        {
            AddCharacterInfo = new() { Name = name, Meta_id = kind, JobType = row.JobType },
        }).AddLobbyCharacterInfo.Db_id;
        Enter(id);
        Character = Avatar!.Character;
        m_blows =
            [
                .. (row.Initial_skills ?? []).Where(skill =>
                    Data.Find<skill_data>(skill) is { SkillType: SkillType_e.Normal } blow && blow.Weapon_type == row.Weapon_type1)];
    }

    public int Kills { get; private set; }

    public int Falls { get; private set; }

    public int Draughts { get; private set; }

    /// <summary>Seconds in which no monster was available.</summary>
    public double Waited { get; private set; }

    public Character Character { get; }

    GameData Data => m_realm.Game!.Data;

    Avatar? Avatar => m_realm.Game!.Players.Select(player => player.Avatar).FirstOrDefault(avatar => avatar?.Character.Name == m_name);

    /// <summary>Number of units that the client still shows although they no longer exist in the zone.</summary>
    public int Ghosts => Avatar is { } avatar ? m_shown.Count(id => avatar.Zone.Find(id) is null) : 0;

    public void Dispose() => m_client.Dispose();

    /// <summary>Performs the actions that are due at the given time.</summary>
    public void Act(double now)
    {
        for (int i = m_hits.Count - 1; i >= 0; i--)
        {
            if (now < m_hits[i].Time) continue;
            m_client.Send(Id_e.cn_skill_hit, m_hits[i].Hit);
            m_hits.RemoveAt(i);
        }
        if (now >= m_nextPing) Listen(now);
        if (now < m_next) return;
        m_next = now + WALK_LOOK;
        if (Avatar is not { } avatar)
        {
            // The avatar is gone when the player left the zone through an exit while chasing a monster. Level 0 makes Grow choose the hunting zone again.
            Enter(0);
            m_level = 0;
            return;
        }
        if (avatar.IsDead) GetUp(now);
        else if (avatar.Character.Level != m_level) Grow(avatar);
        else if (avatar.Hp < avatar.MaxHp * 0.45) Drink(avatar);
        else Hunt(avatar, now);
    }

    /// <summary>Does nothing except keeping the connection alive.</summary>
    public void Rest(double now)
    {
        if (now >= m_nextPing) Listen(now);
    }

    /// <summary>Reads the received messages and answers the server's time synchronisation.</summary>
    void Listen(double now)
    {
        m_nextPing = now + PING;
        // Units that appear and disappear have to be applied in the order of their messages.
        foreach (Id_e id in m_client.Arrived.Where(id => id is Id_e.sn_zone_fade_in or Id_e.sn_zone_fade_out).ToArray())
            if (id == Id_e.sn_zone_fade_in)
                m_shown.UnionWith(m_client.Expect<sn_zone_fade_in>().Fade_in_units.Select(unit => WorldHost.Variables(unit)[SyncVar.UNIT_INSTANT_ID]));
            else m_shown.ExceptWith(m_client.Expect<sn_zone_fade_out>().Fade_out_infos.Select(unit => unit.Fade_out_instant_id));
        while (m_client.Has(Id_e.sq_server_time_sync))
            m_client.Send(new ca_server_time_sync { Seq_num = m_client.Expect<sq_server_time_sync>().Seq_num });
        m_client.Forget();
        m_client.Ask<sa_platform_info>(new cq_platform_info());
    }

    void Enter(long character)
    {
        m_shown.Clear();
        m_zone = WorldHost.EnterZone(m_client, character).Zone;
    }

    void GetUp(double now)
    {
        Falls++;
        m_client.Tell(new cq_zone_revival { Type = (int)ReviveType_e.Point });
        m_next = now + FALLEN;
    }

    /// <summary>
    /// Prepares the player for a new level: equips better items, empties the inventory, levels the skills and moves to the zone with suitable monsters.
    /// </summary>
    void Grow(Avatar avatar)
    {
        m_level = avatar.Character.Level;
        WearBest(avatar);
        foreach (Skill skill in Ask(() => avatar.Character.Skills.ToArray()))
            if (Data.Find<skill_data>(skill.MetaId)?.SkillType is SkillType_e.Active or SkillType_e.Special or SkillType_e.RelateActive)
                m_client.Tell(new cq_skill_levelup { SkillMetaId = skill.MetaId, TargetLevel = (short)(skill.Level + 1) });
        unit_data foe = Data.Rows<unit_data>().Values
            .Where(row => row is { UnitType: UnitType_e.Monster, Reward_meta_id: > 0 } && row.Level <= m_level && row.Meta_id is > 30100 and < 30400)
            .MaxBy(row => row.Level)!;
        m_least = foe.Level - 2;
        int zone = 21102001 + ((foe.Meta_id - 30101) / 100);
        if (zone == m_zone) return;
        // Some zones are unlocked by a story quest, which this player doesn't play.
        m_realm.Game!.Do(() => avatar.Character.DoneQuests.Add(Data.Find<zone_data>(zone)!.Restraint_quest_id));
        m_client.Forget();
        m_client.Send(new cq_move_warppoint { Warppoint_meta_id = Data.Rows<warppoint_data>().Values.First(row => row.Zone_meta_id == zone).Meta_id });
        m_client.Expect<ardo_msg_event.sn_event_zone_change>();
        Enter(0);
    }

    /// <summary>Reads data in a transaction on the realm's thread, because reading a character's collection also marks the character for saving.</summary>
    T Ask<T>(Func<T> look) => m_realm.Game!.Read(look);

    void WearBest(Avatar avatar) => m_realm.Game!.Do(() =>
    {
        Character character = avatar.Character;
        foreach (IGrouping<EquipType_e, (Item Item, item_data Row)> kind in character.Items.Select(item => (item, Data.Find<item_data>(item.MetaId)!))
            .Where(found => EquipSlots.Gear.Any(slot => EquipSlots.Fits(slot, found.Item2)) && found.Item2.Use_limit_level <= character.Level
                && Suits(found.Item2, character)).GroupBy(found => found.Item2.Equip_type).ToArray())
        {
            int[] slots = [.. Enumerable.Range(1, 20).Where(slot => slot != (int)EquipSlot_e.Weapon2 && EquipSlots.Fits(slot, kind.First().Row))];
            foreach ((int slot, (Item item, _)) in slots.Zip(kind.OrderByDescending(found => Stats.Power(Wearing(character, slots[0], found.Item.Id), Data))))
                character.Equips[slot] = item.Id;
        }
        // Removes all items that aren't equipped, since a full inventory has no room for potions.
        foreach (Item item in character.Items.Where(item => !character.Equips.ContainsValue(item.Id)).ToArray())
            m_realm.Game.Inventory.Take(character, item, item.Count);
        Stats.Update(avatar, Data);
    });

    /// <summary>Puts an item into a slot and returns the character, so that the combat power with different items can be compared.</summary>
    static Character Wearing(Character character, int slot, long item)
    {
        character.Equips[slot] = item;
        return character;
    }

    bool Suits(item_data row, Character character) =>
        row.Equip_type != EquipType_e.Weapon || Weapons.KindOf(row.Meta_id, Data) == Data.Find<character_data>(character.MetaId)!.Weapon_type1;

    void Drink(Avatar avatar)
    {
        int draught = Data.Rows<item_data>().Values
            .Where(row => row.Equip_type == EquipType_e.PotionRecovery && row.Healing_value > 0 && row.Use_limit_level <= m_level)
            .MaxBy(row => row.Healing_value)?.Meta_id ?? DRAUGHT;
        if (Ask(() => avatar.Character.Items.Find(item => item.MetaId == draught)) is not { } bottle)
        {
            // The potions are free: a player who only hunts always has enough gold for them.
            m_realm.Game!.Do(() => m_realm.Game.Inventory.Give(avatar.Character, draught, SUPPLY));
            return;
        }
        int before = avatar.Hp;
        m_client.Tell(new cq_item_use { Itemdbid = bottle.Id, Itemmetaid = bottle.MetaId });
        if (avatar.Hp > before) Draughts++;
        else Hunt(avatar, m_next);
    }

    void Hunt(Avatar avatar, double now)
    {
        Creature? foe = avatar.Zone.Creatures.Where(creature => creature is { IsDead: false, IsMonster: true }
            && (creature.Enemy == avatar || (creature.Row.UnitType == UnitType_e.Monster && creature.Row.Level <= m_level && creature.Row.Level >= m_least)))
            .MinBy(creature => avatar.Position.DistanceTo(creature.Position) + (creature.Enemy is null ? 3 : 0));
        if (foe is null)
        {
            m_next = now + REST;
            Waited += REST;
            return;
        }
        skill_data skill = NextSkill(avatar, now);
        double reach = Math.Max(1, skill.AttackDistance * 0.8) + foe.Row.Radius;
        if (avatar.Position.DistanceTo(foe.Position) > reach)
        {
            Position spot = avatar.Position.Towards(foe.Position, Math.Max(0.5, avatar.Position.DistanceTo(foe.Position) - (reach * 0.8)));
            m_client.Tell(new cn_zone_move_unit { Dest_x = spot.X, Dest_y = spot.Y, Dest_z = spot.Z });
            if (avatar.Goal is not null) m_began = now;
            // An obstacle blocks the direct way. The real client would find a path around it, so the avatar is moved to the monster.
            else if (now - m_began > STUCK) m_realm.Game!.Do(() => avatar.Warp(foe.Position));
            return;
        }
        m_began = now;
        Strike(avatar, foe, skill, now);
    }

    /// <summary>Returns the ready skill with the longest cool-down, or else the next normal attack.</summary>
    skill_data NextSkill(Avatar avatar, double now)
    {
        (WeaponType_e weapon, Skill[] skills) = Ask(() => (Weapons.InHand(avatar.Character, Data), avatar.Character.Skills.ToArray()));
        skill_data? ready = skills.Select(skill => Data.Find<skill_data>(skill.MetaId)!)
            .Where(row => row.SkillType is SkillType_e.Special or SkillType_e.Active && row.Weapon_type == weapon && row.LevelLimit <= m_level
                && now >= m_ready.GetValueOrDefault(row.Meta_id))
            .MaxBy(row => row.CoolTime);
        return ready ?? Data.Find<skill_data>(m_blows[m_blow++ % m_blows.Count])!;
    }

    void Strike(Avatar avatar, Creature foe, skill_data skill, double now)
    {
        double angle = avatar.Position.AngleTo(foe.Position);
        m_client.Tell(new cn_skill_shot
        {
            Skill_meta_id = skill.Meta_id, Target_instant_id = foe.Id, Src_angle = angle, Dst_x = avatar.Position.X, Dst_y = avatar.Position.Y,
            Dst_z = avatar.Position.Z,
        });
        Position here = avatar.Position with { Angle = angle };
        List<timeline_event> blows = SkillHits.Of(skill, Data.Find<action_data>);
        double last = 0;
        for (int i = 0; i < blows.Count; i++)
        {
            timeline_event blow = blows[i];
            Creature[] met = HitResolver.IsArea(blow)
                ? [.. avatar.Zone.Creatures.Where(c => c is { IsDead: false, IsMonster: true } && HitResolver.Meets(here, blow, c, 0.3))]
                : [foe];
            last = Math.Max(last, blow.Event_frame / FRAMES);
            if (met.Length > 0)
                m_hits.Add((now + (blow.Event_frame / FRAMES),
                    new() { SkillMetaId = skill.Meta_id, SkillHitIndex = (short)i, HitInfos = [.. met.Select(c => Claim(c, blow))] }));
        }
        if (skill.CoolTime > 0) m_ready[skill.Meta_id] = now + (skill.CoolTime / 1000.0) + 0.1;
        m_next = now + Math.Max(last + 0.1, skill.LinkRate / FRAMES);
    }

    static HitInfo Claim(Creature foe, timeline_event blow) => new()
    {
        DefenderInstantId = foe.Id, HitAnimation = blow.Attacked_state, Knockdown_time = blow.Knockdown_time,
        DestPosition_x = foe.Position.X, DestPosition_y = foe.Position.Y, DestPosition_z = foe.Position.Z,
    };

    /// <summary>Counts the monsters that this player has killed.</summary>
    public void Count(Avatar by, QuestCategory_e deed)
    {
        if (deed == QuestCategory_e.Hunt && by.Character.Name == m_name) Kills++;
    }
}
