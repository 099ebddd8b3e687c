/*
 * Titles live in each character's TitleState, which the methods here read and change. Requests
 * from the client come in through the handlers of Register and are checked against the table and
 * the character's own titles. Wear and Activate then pass on to Show and Use, which store the
 * choice, answer the player and refresh what depends on it. Expiry takes the same two paths with
 * title 0, once on arrival and then at regular intervals.
 */
using Ardo.Realm.Quests;
using Ardo.Wire;
using ardo_msg_area;
using ardo_msg_event;
using title_meta;

namespace Ardo.Realm.Progression;

/// <summary>Manages a character's titles: which ones give stat bonuses, and which one other players see.</summary>
public sealed class Titles(GameServer server) : IFeature
{
    const long Day = 24 * 60 * 60;

    /// <summary>
    /// Has turns false at the second of expiry, but a bonus or a shown title can last until the
    /// next look, about ten seconds later.
    /// </summary>
    static readonly TimeSpan s_look = TimeSpan.FromSeconds(10);

    /// <summary>
    /// Offset zero takes the server's time as UTC, giving the same unit as the dates in TitleState.
    /// </summary>
    long Now => new DateTimeOffset(server.Now, TimeSpan.Zero).ToUnixTimeSeconds();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_title_list>((player, _) => List(player));
        handlers.On<cq_title_equip>(Wear);
        handlers.On<cq_title_activate>(Activate);
        server.RewardHandlers[RewardType_e.title] = (character, title, _) => Give(character, title);
        server.Get<ConductRewards>().Kinds[ConductReward_e.TitleList] = Count;
        // Watch sees only avatars in the game, so titles that expired while the player was away
        // are ended on arrival.
        server.Arrived += EndThoseThatEnd;
        server.Scheduler.Every(s_look, Watch);
    }

    /// <summary>
    /// An expired title counts as not owned, although its entry stays in All.
    /// </summary>
    public bool Has(Character character, int title) => character.Get<TitleState>().Has(title, Now);

    /// <summary>Gives the character a title. If the character already has it and it expires, its time starts anew.</summary>
    public void Give(Character character, int title)
    {
        TitleState own = character.Get<TitleState>();
        // Unknown titles are ignored. A permanent title that is already owned keeps the date on
        // which it was first earned.
        if (server.Data.Find<title_data>(title) is not { } row || (row.Premium_time_day == 0 && own.All.ContainsKey(title)))
            return;
        // The time runs from now and isn't added to what is left: a title of 7 days ends 604800
        // seconds from now, even if 3 days remained.
        long ends = row.Premium_time_day == 0 ? 0 : Now + (row.Premium_time_day * Day);
        own.All[title] = (Now, ends);
        server.PlayerOf(character)?.Send(new sn_title_add { Title_meta_id = title, Add_type = (int)row.Type, Get_date = Now, Expire_date = ends });
    }

    /// <summary>Returns the message that shows a character's title to other players.</summary>
    public static sn_zone_update_unit Seen(Avatar avatar)
    {
        (byte[] mask, byte[] values) = SyncVars.Encode(new Dictionary<SyncVar, int>());
        // No sync variables are passed to the encoder, since the message is only about the title.
        return new()
        {
            Unit_instant_id = avatar.Id, Title = avatar.Character.Get<TitleState>().Worn, Sync_var_size = SyncVars.Size, Sync_var_mask = mask,
            Sync_var_values = values,
        };
    }

    /// <summary>
    /// Titles without a table row are left out. A type that was never activated is sent as 0, like
    /// one that was deactivated.
    /// </summary>
    void List(Player player)
    {
        Character character = player.Session!.Character!;
        TitleState own = character.Get<TitleState>();
        int Active(TitleType_e kind) => own.Active.GetValueOrDefault(kind);
        player.Send(new sa_title_list
        {
            Title_list = [.. own.All.Select(title => (title, Row: server.Data.Find<title_data>(title.Key))).Where(title => title.Row is not null)
                .Select(found => new ardo_msg_define.title_info
                {
                    Title_meta_id = found.title.Key, Title_type = found.Row!.Type, Get_date = found.title.Value.Got, Expire_date = found.title.Value.Ends,
                })],
            Activate_normal = Active(TitleType_e.Normal), Activate_colosseum = Active(TitleType_e.Colosseum),
            Activate_timespace = Active(TitleType_e.Timespace),
            Activate_manufacture = Active(TitleType_e.Manufacture), Activate_deadline = Active(TitleType_e.Deadline),
            Activate_donation = Active(TitleType_e.Donation),
            Title_reward_step = character.Get<ConductRewardState>().Steps.Find(taken => taken.Kind == ConductReward_e.TitleList).Step,
        });
    }

    /// <summary>
    /// Only putting a title on requires owning it; taking it off ignores the requested ID and shows
    /// 0.
    /// </summary>
    void Wear(Player player, cq_title_equip request)
    {
        Character character = player.Session!.Character!;
        if (request.Is_equip && !Has(character, request.Title_meta_id))
        {
            player.Refuse<sa_title_equip>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        Show(player, character, request.Is_equip ? request.Title_meta_id : 0);
    }

    /// <summary>
    /// Worn has to be set before the broadcast, because Seen reads it from the character. Without
    /// an avatar, only the player gets a message.
    /// </summary>
    static void Show(Player player, Character character, int title)
    {
        character.Get<TitleState>().Worn = title;
        player.Send(new sa_title_equip { Title_meta_id = title });
        if (player.Avatar is { } avatar)
            avatar.Zone.Broadcast(avatar, Seen(avatar));
    }

    /// <summary>Activates or deactivates a title. The title's type is read from the table, since the request can't be trusted.</summary>
    void Activate(Player player, cq_title_activate request)
    {
        Character character = player.Session!.Character!;
        if (server.Data.Find<title_data>(request.Title_meta_id) is not { } row || !Has(character, row.Meta_id))
        {
            player.Refuse<sa_title_activate>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        Use(player, character, row.Type, request.Is_activate ? row.Meta_id : 0);
    }

    /// <summary>
    /// Replaces the active title of this type; 0 clears it but leaves the key in Active. The stats
    /// are updated last, because TitleBonus takes the bonuses from Active. For title 0 the lookups
    /// find no combat power and 0 is sent.
    /// </summary>
    void Use(Player player, Character character, TitleType_e kind, int title)
    {
        character.Get<TitleState>().Active[kind] = title;
        player.Send(new sa_title_activate
        {
            Title_meta_id = title, Title_type = kind,
            Title_combat_power = server.Data.Find<ability_meta.ability_data>(server.Data.Find<title_data>(title)?.Ability_meta_id ?? 0)?.Combat_power ?? 0,
        });
        if (player.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }

    /// <summary>
    /// Returns how many titles the character has, without the types Deadline and Donation, and the row ID of the reward steps. Returns zeros if <paramref
    /// name="row"/> isn't the row of the title rewards.
    /// </summary>
    (int Done, int Steps) Count(Character character, int row) => row != server.Data.Config.titlereward_meta ? (0, 0)
        : (character.Get<TitleState>().All.Keys
            .Count(title => server.Data.Find<title_data>(title)?.Type is not (null or TitleType_e.Deadline or TitleType_e.Donation)), row);

    void Watch()
    {
        foreach (Avatar avatar in server.Avatars)
            EndThoseThatEnd(avatar);
    }

    /// <summary>Deactivates and hides titles that have expired.</summary>
    void EndThoseThatEnd(Avatar avatar)
    {
        TitleState own = avatar.Character.Get<TitleState>();
        // Cleared types keep the value 0, which Has never accepts, so without the check for 0 they
        // would be cleared and reported again at each look. The matches are copied first because
        // Use writes to Active inside the loop.
        foreach ((TitleType_e kind, int title) in own.Active.Where(active => active.Value != 0 && !own.Has(active.Value, Now)).ToArray())
            Use(avatar.Player, avatar.Character, kind, 0);
        // The worn title is checked separately, since it needn't be an active one.
        if (own.Worn != 0 && !own.Has(own.Worn, Now))
            Show(avatar.Player, avatar.Character, 0);
    }
}
