using System.Runtime.CompilerServices;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_define;
using ardo_msg_skill;
using fishing_meta;
using item_meta;
using skill_meta;

namespace Ardo.Realm.Fishing;

/// <summary>Fishing. The client only reports when the player pulls the line; the server decides whether a fish is on the hook, and which one.</summary>
public sealed class FishingRequests(GameServer server) : IFeature
{
    const int Certain = 10_000, Flag = 1 << ((int)unit_bit_flag_e.flag_fishing - 1);

    /// <summary>The fraction of a cast during which the fish bites. Must match the marked part of the bar that the client shows.</summary>
    internal const double BiteShare = 0.2;

    /// <summary>The tutorial quest for the first catch.</summary>
    const int Lesson = 1515;

    static readonly TimeSpan s_look = TimeSpan.FromMilliseconds(250);

    // Tolerance before and after the bite, because of network latency.
    static readonly TimeSpan s_early = TimeSpan.FromMilliseconds(250), s_late = TimeSpan.FromMilliseconds(600);

    readonly ConditionalWeakTable<Player, RollbackObject<Angler>> m_anglers = [];
    readonly FishingSpots m_fishingSpots = new(server);

    Wire.GameConstants.Fishing Rules => server.Data.Config.fishing;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_decoy_equip>(Bait);
        handlers.On<cn_start_fishing>((player, _) => Begin(player, Of(player)));
        handlers.On<cn_stop_fishing>((player, _) => End(Of(player)));
        handlers.On<cn_skill_fishing_hooking>(Pull);
        server.Scheduler.Every(s_look, Look);
        server.Arrived += avatar =>
        {
            if (avatar.Character.Get<FishingState>().Bait is not 0 and int bait)
                avatar.Zone.SetVariables(avatar, (SyncVar.PC_DECOY_META_ID, bait));
        };
    }

    /// <summary>Whether the character stands at a fishing spot and can fish.</summary>
    internal static bool IsByWater(Avatar avatar) => WaterBefore(avatar) is not null;

    /// <summary>Casts the line, which other players also see.</summary>
    internal void CastLine(Player player, skill_data skill)
    {
        if (skill.SkillType != SkillType_e.Fishing || Of(player) is not { Spot: not null } angler)
            return;
        // After a reconnection, the client casts the line without first asking to begin fishing, so begin here.
        if (!angler.Fishes)
            Begin(player, angler);
        angler.LineOutAt = server.Now < angler.Ready ? null : server.Now.AddMilliseconds(skill.CastingTime);
    }

    static Creature? WaterBefore(Avatar avatar) =>
        !avatar.IsDead && FishingSpots.Before(avatar) is { } spot && Cast(avatar.Zone.Data)?.LevelLimit <= avatar.Character.Level ? spot : null;

    static skill_data? Cast(GameData data) => data.Rows<skill_data>().Values.FirstOrDefault(row => row.SkillType == SkillType_e.Fishing);

    Angler Of(Player player) => m_anglers.GetOrCreateValue(player).Value;

    void Bait(Player player, cq_decoy_equip request)
    {
        if (player.Avatar is not { } avatar || server.Data.Find<item_data>(request.Equip_decoy_item_meta_id) is not { Item_type: ItemType_e.Decoy } bait
            || bait.Use_limit_level > avatar.Character.Level)
            player.Refuse<sa_decoy_equip>(ResultCode_e.FISHING_INVALID_DECOY_TYPE);
        else if (Inventory.CountOf(avatar.Character, bait.Meta_id) == 0)
            player.Refuse<sa_decoy_equip>(ResultCode_e.FISHING_NOT_FOUND_DECOY);
        else
        {
            avatar.Character.Get<FishingState>().Bait = bait.Meta_id;
            avatar.Zone.SetVariables(avatar, (SyncVar.PC_DECOY_META_ID, bait.Meta_id));
            player.Send(new sa_decoy_equip { Equip_decoy_item_meta_id = bait.Meta_id });
        }
    }

    /// <summary>Notifies players who reach or leave a fishing spot.</summary>
    void Look()
    {
        foreach (Player player in server.Players)
        {
            if (player.Avatar is not { IsReady: true } avatar)
                continue;
            Angler angler = Of(player);
            Creature? spot = WaterBefore(avatar);
            bool stood = angler.Spot is not null && angler.Avatar == avatar;
            if (angler.Spot is not null && (spot is null || !stood))
            {
                End(angler);
                player.Send(new sn_leave_fishing_point { Type = fishing_type.fishing });
            }
            if (spot is not null && !stood)
            {
                // Hides the fishing rod, which may still be visible from before a reconnection.
                Show(avatar, rod: false);
                player.Send(new sn_enter_fishing_point { Type = fishing_type.fishing });
            }
            (angler.Avatar, angler.Spot) = (avatar, spot);
        }
    }

    void Begin(Player player, Angler angler)
    {
        if (angler is not { Spot: not null, Fishes: false, Avatar: { IsStunned: false } avatar } || avatar != player.Avatar)
            return;
        Riding.GetOff(avatar);
        avatar.Interrupt();
        angler.Fishes = true;
        Show(avatar, rod: true);
        ScheduleBite(player, angler);
    }

    static void End(Angler angler)
    {
        if (angler is { Fishes: true, Avatar: { } avatar })
            Show(avatar, rod: false);
        (angler.Fishes, angler.LineOutAt) = (false, null);
    }

    /// <summary>Shows or hides the fishing rod in the character's hand, for all players.</summary>
    static void Show(Avatar avatar, bool rod)
    {
        int flags = avatar.Variables.GetValueOrDefault(SyncVar.UNIT_BIT_FLAG), wanted = rod ? flags | Flag : flags & ~Flag;
        if (wanted != flags)
            avatar.Zone.SetVariables(avatar, (SyncVar.UNIT_BIT_FLAG, wanted));
    }

    /// <summary>Decides when the next fish bites and tells the client, before the line is cast.</summary>
    void ScheduleBite(Player player, Angler angler)
    {
        angler.Bite = WeightedChoice.Draw(Rules.fishingpointlist, bite => bite.weighRate, server.Random);
        player.Send(new sn_fishing_spacial_rate_index { Spacial_rate_index = angler.Bite is { } bite ? Rules.fishingpointlist.IndexOf(bite) : -1 });
    }

    /// <summary>Called when the player has pulled the line or the cast has ended. Always sends an answer, because the client waits for it.</summary>
    void Pull(Player player, cn_skill_fishing_hooking message)
    {
        Angler angler = Of(player);
        int fish = angler is { Fishes: true, Spot: { } spot, LineOutAt: { } thrown } && angler.Avatar == player.Avatar && Cast(server.Data) is { } cast
            ? Land(angler.Avatar!, spot, Holds(angler.Avatar!.Character, angler.Bite, server.Now - thrown, cast, message.Hook_item_db_id)) : 0;
        angler.LineOutAt = null;
        angler.Ready = server.Now.AddMilliseconds((Cast(server.Data)?.CoolTime ?? 0) / 2);
        player.Send(new sn_skill_fishing_hooking { Hooking_success = fish != 0, Reward_item_meta_ids = fish == 0 ? [] : [fish] });
        if (angler.Fishes)
            ScheduleBite(player, angler);
    }

    /// <summary>
    /// Returns a function that decides whether the fish is caught. It is caught if the player pulls the line while the fish bites. If the player doesn't pull
    /// at all, there is still a chance. A special hook increases this chance and is used up.
    /// </summary>
    Func<bool> Holds(Character character, Wire.GameConstants.Fishing.fishingpoint? bite, TimeSpan after, skill_data cast, long hook) => () =>
    {
        // The first catch after the fishing tutorial always succeeds, since the player may have missed the bite while reading the tutorial.
        if (character.Get<FishingState>() is { Learned: false } fishingState && Quests.QuestLog.HasDone(character, Lesson))
            return fishingState.Learned = true;
        TimeSpan whole = TimeSpan.FromMilliseconds(cast.CastingLoopCount * cast.CastingLoopTime);
        if (after < whole - s_early)
        {
            TimeSpan begins = TimeSpan.FromMilliseconds(bite?.occurrenceTime ?? int.MaxValue);
            return after >= begins - s_early && after <= begins + (whole * BiteShare) + s_late;
        }
        int chance = Rules.fishing_nomal_hooking_rate;
        if (character.Items.Find(hook) is { } held
            && server.Data.Find<item_data>(held.MetaId) is { Item_type: ItemType_e.FishHook, Extra_type: Extra_Type_e.FishingRate } row)
        {
            server.Inventory.Take(character, held, 1);
            chance += row.Extra_value;
        }
        return server.Random.Next(Certain) < chance;
    };

    /// <summary>Uses up one bait and gives the character the fish, if one is caught. Returns the fish's item id; 0 for none.</summary>
    int Land(Avatar avatar, Creature spot, Func<bool> holds)
    {
        Character character = avatar.Character;
        if (server.Data.Find<item_data>(character.Get<FishingState>().Bait) is not { Extra_type: Extra_Type_e.fishing_meta_id } bait
            || server.Data.Find<fishing_data>(bait.Extra_value) is not { } row
            || !server.Inventory.HasRoom(character) || !server.Inventory.Take(character, bait.Meta_id, 1) || !holds()
            || m_fishingSpots.Draw(character, spot, row) is not (not 0 and int fish))
            return 0;
        server.Inventory.Give(character, fish, 1, GetItemPlace_e.GetItemPlace_Fishing);
        server.ReportDeed(avatar, QuestCategory_e.Fishing, spot.Row.Meta_id, 1);
        m_fishingSpots.Stir(spot, row);
        return fish;
    }
}
