using Ardo.Realm.Accounts;
using Ardo.Realm.Fishing;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_msg_area;
using ardo_msg_skill;
using gimmick_meta;
using item_meta;
using skill_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>Fishing by the river of the town. The client casts again and again, until the player stops or has no bait left.</summary>
sealed class FishingScreen(RandomPlayer player) : ScreenPart(player)
{
    const int Baits = 30, Turns = 12;

    /// <summary>How long the client plays the end of a cast, and how long it waits for the realm's answer at most.</summary>
    static readonly TimeSpan s_end = TimeSpan.FromSeconds(2), s_patience = TimeSpan.FromSeconds(5);

    bool m_isByWater, m_fishes;

    /// <summary>When the line was cast, and when the player has pulled it; null for neither.</summary>
    DateTime? m_cast, m_pulled;

    /// <summary>When the next cast begins.</summary>
    DateTime m_next;

    /// <summary>When the fish of this cast bites, after the line has landed, and whether the player waits for it.</summary>
    TimeSpan m_bite;
    bool m_isPatient;

    /// <summary>Whether the player has pulled the line at the right moment, so that the fish has to be on the hook.</summary>
    bool m_isSure;

    public override IEnumerable<Deed> Deeds => Player.Part<RunScreen>().IsOpen ? [] :
    [
        new(m_isByWater ? 1 : 8, () => Do("goes to the water", GoToWater)),
        new(3, () => Bag.Any(ItemType_e.Decoy) is { } bait ? new cq_decoy_equip { Equip_decoy_item_meta_id = bait.Item_meta_id } : null),
        new(m_isByWater && !m_fishes ? 10 : 0, StartFishing),
        new(m_cast is null || m_pulled is not null ? 0 : 20, Pull),
        new(m_fishes ? 4 : 0, Stop),
    ];

    BagScreen Bag => Player.Part<BagScreen>();

    /// <summary>How long the line flies.</summary>
    TimeSpan Flight => TimeSpan.FromMilliseconds(Cast.CastingTime);

    /// <summary>How long the line is out after it has landed.</summary>
    TimeSpan Drift => TimeSpan.FromMilliseconds(Cast.CastingLoopTime * Cast.CastingLoopCount);

    /// <summary>Whether the player sees that the fish bites.</summary>
    bool Bites => Play.Game.Now - m_cast - Flight is { } after
        && after >= m_bite && after <= m_bite + (Drift * FishingRequests.BiteShare);

    skill_data Cast => Play.Game.Data.Rows<skill_data>().Values.First(row => row.SkillType == SkillType_e.Fishing);

    /// <summary>The equipped bait, as long as there is some; null otherwise.</summary>
    ItemInfo? Bait => Bag.Any(item => item.Item_meta_id == Bag[SyncVar.PC_DECOY_META_ID]);

    public override void Prepare(Character character)
    {
        foreach (item_data row in Play.Game.Data.Rows<item_data>().Values.Where(row => row.Item_type is ItemType_e.Decoy or ItemType_e.FishHook))
            Play.Game.Inventory.Give(character, row.Meta_id, Baits);
    }

    public override void Enter(CharacterInfo2 self) => (m_isByWater, m_fishes, m_cast, m_pulled) = (false, false, null, null);

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_enter_fishing_point:
                m_isByWater = true;
                break;
            case sn_leave_fishing_point:
                m_isByWater = false;
                if (m_fishes)
                    Player.Send(Stop());
                break;
            case sn_fishing_spacial_rate_index notice:
                m_bite = TimeSpan.FromMilliseconds(Play.Game.Data.Config.fishing.fishingpointlist[notice.Spacial_rate_index].occurrenceTime);
                break;
            case sn_skill_fishing_hooking { Hooking_success: false } when m_isSure:
                throw new RandomFault("lost fish", $"{Player.User} has pulled at the right moment, but there is no fish.");
            case sn_skill_fishing_hooking:
                (m_cast, m_pulled, m_next) = (null, null, Play.Game.Now + s_end + TimeSpan.FromMilliseconds(Cast.CoolTime));
                break;
        }
    }

    public override void Wait()
    {
        DateTime now = Play.Game.Now;
        if (!m_fishes)
            return;
        if (Player.Part<SightScreen>().IsDead)
            Player.Send(Stop());
        else if (now - m_pulled > s_patience)
            throw new RandomFault("fishing", $"{Player.User} has pulled the line at {m_pulled:HH:mm:ss.f}, and waits for the fish.");
        else if (m_cast is null && now >= m_next)
            Player.Send(Bait is null ? Stop() : Throw());
        else if (m_pulled is null && (now - m_cast > Flight + Drift || (m_isPatient && Bites)))
            Player.Send(Pull());
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar) =>
    [
        new("water", m_isByWater, FishingRequests.IsByWater(avatar)),
        new("fishing rod", m_fishes, (avatar.Variables.GetValueOrDefault(SyncVar.UNIT_BIT_FLAG) & (1 << ((int)unit_bit_flag_e.flag_fishing - 1))) != 0),
    ];

    /// <summary>Puts the character at a place from which it can fish.</summary>
    static void GoToWater(Avatar avatar)
    {
        if (avatar.Zone.Creatures.FirstOrDefault(unit => avatar.Zone.Data.Find<gimmick_data>(unit.Row.Unit_ex_meta_id) is { Type: GimmickType_e.Fishing } row
            && unit.Row.UnitType == unit_meta.UnitType_e.Gimmick) is not { } spot)
            return;
        double range = avatar.Zone.Data.Find<gimmick_data>(spot.Row.Unit_ex_meta_id)!.Casting_range * 0.9;
        Position? bank = Enumerable.Range(0, Turns).Select(turn => Math.SinCos(turn * Math.Tau / Turns))
            .Select(way => avatar.Zone.Ground!.Snap(spot.Position with { X = spot.Position.X + (way.Sin * range), Z = spot.Position.Z + (way.Cos * range) }))
            .FirstOrDefault(place => place is not null);
        if (bank is { } place)
            avatar.Warp(place);
    }

    cn_start_fishing? StartFishing()
    {
        if (Bait is null)
            return null;
        (m_fishes, m_cast, m_pulled, m_next) = (true, null, null, Play.Game.Now);
        return new() { Type = (int)fishing_type.fishing };
    }

    cn_stop_fishing Stop()
    {
        (m_fishes, m_cast, m_pulled) = (false, null, null);
        return new() { Type = (int)fishing_type.fishing };
    }

    cq_skill_cast Throw()
    {
        (m_cast, m_isPatient) = (Play.Game.Now, Log.OneIn(2));
        return new() { SkillMetaId = Cast.Meta_id };
    }

    cn_skill_fishing_hooking Pull()
    {
        m_pulled = Play.Game.Now;
        m_isSure = Bites && Play.Game.Read(() => Play.Game.Inventory.HasRoom(Player.Character));
        Position here = Play.Game.Read(() => Play.Game.PlayerOf(Player.Character)!.Avatar!.Position);
        Player.Send(new cn_skill_shot { Skill_meta_id = Cast.Meta_id, Target_instant_id = -1, Dst_x = here.X, Dst_y = here.Y, Dst_z = here.Z });
        return new()
        {
            Decoy_item_db_id = Bait?.Item_db_id ?? 0, Hook_item_db_id = Log.OneIn(2) ? 0 : Bag.Any(ItemType_e.FishHook)?.Item_db_id ?? 0,
        };
    }
}
