/*
 * Keeps items for guilds and alliances in one kind of state, GuildStorageState, saved under the id
 * of the guild or alliance. Put adds items, HandOut moves them to characters or member guilds, and
 * Clear mails them to a master at the end. Requests first go through StoreOf, which finds the
 * storage and tells whether the player is a master. Items leaving an alliance's storage enter a
 * guild's storage through Put again. Movements through Put and Give are logged by Note, and
 * changes made by Put, Expand and HandOut are sent to online members through Show.
 */
using Ardo.Realm.Bots;
using Ardo.Realm.Social;
using ardo_define_guild;
using ardo_msg_guild;
using item_meta;

namespace Ardo.Realm.Guilds;

/// <summary>The item storages of guilds and alliances. Masters distribute the stored items to members.</summary>
public sealed class GuildStorage(GameServer server) : IFeature
{
    /// <summary>
    /// MostEntries limits each of a storage's two logs, and MostAtOnce limits the log entries sent
    /// in one answer.
    /// </summary>
    const int MostEntries = 200, MostAtOnce = 50;

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    Wire.GameConstants.GuildStorage Rules => server.Data.Config.guild_storage;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guild_storage>(List);
        handlers.On<cq_guild_storage_expansion>(Expand);
        handlers.On<cq_guild_storage_distributions>(HandOut);
        handlers.On<cq_guild_storage_log>(Tell);
    }

    /// <summary>Adds items to a guild's storage. If the storage is full, the items go to the guild's master.</summary>
    internal void Put(Guild guild, int item, int count, GuildItemSrc_e from)
    {
        Put(guild.Id, PlacesOf(guild), item, count, from, guild.Master?.Id ?? 0);
        Show([guild], ofAlliance: false);
    }

    /// <summary>Adds items to an alliance's storage. If the storage is full, the items go to the master of the leading guild.</summary>
    internal void Put(Alliance alliance, int item, int count)
    {
        Put(alliance.Id, PlacesOf(alliance), item, count, GuildItemSrc_e.Stronghold, Guilds.Find(alliance.Master)?.Master?.Id ?? 0);
        Show(server.Get<AllianceRegistry>().GuildsOf(alliance), ofAlliance: true);
    }

    /// <summary>Sends the changed storage to all members, since they may have the storage window open.</summary>
    void Show(IEnumerable<Guild> guilds, bool ofAlliance)
    {
        // The players are collected before the first message goes out, so server.Players isn't
        // being enumerated while List sends.
        foreach (Player player in guilds.SelectMany(Guilds.Listeners).ToList())
            List(player, new() { Alliance_storage = ofAlliance });
    }

    /// <summary>
    /// Tops up stacks of the same kind, then opens new ones while there are free places, and gives
    /// the rest to the master. With a stack size of 100, a stack of 70, one free place and 250
    /// items, 30 fill the stack, 100 go to a new one and 120 go to the master.
    /// </summary>
    void Put(long holder, int places, int kind, int count, GuildItemSrc_e from, long master)
    {
        GuildStorageState store = server.Accounts.Entity(holder).Get<GuildStorageState>();
        // An unknown item or a stack size below 1 counts as 1. With a size of 0, the loop below
        // would fill the free places with empty stacks.
        int size = Math.Max((short)1, server.Data.Find<item_data>(kind)?.StackCount ?? 1), left = count;
        foreach (Item stack in store.Items.Where(item => item.MetaId == kind && item.Count < size))
        {
            int added = Math.Min(left, size - stack.Count);
            (stack.Count, left) = (stack.Count + added, left - added);
        }
        // The subtraction runs after the body, so the new stack's count and the amount taken off
        // are computed from the same value of left.
        for (; left > 0 && store.Items.Count < places; left -= Math.Min(left, size))
            store.Items.Add(new() { Id = server.Accounts.NextId(), MetaId = kind, Count = Math.Min(left, size) });
        // Only what the storage accepted is logged. In the example above that is 130; if nothing
        // fits, Note drops the entry.
        Note(store.In, new(server.Now, kind, count - left, (int)from));
        if (left > 0 && server.Accounts.FindCharacter(master) is { } keeper)
            server.Inventory.Give(keeper, kind, left);
    }

    /// <summary>Returns how many items the guild can still distribute today.</summary>
    internal int LeftToHandOut(Guild guild) => Guilds.LevelOf(guild).Reward_count - HandedOut(guild);

    /// <summary>
    /// A count saved on an earlier day reads as 0. Nothing is reset here; HandOut stores the new
    /// day when items are next distributed.
    /// </summary>
    internal int HandedOut(Guild guild) => Guilds.Get<GuildStorageState>(guild) is { } store && store.Day >= new GuildPeriods(server).Today ? store.HandedOut
        : 0;

    /// <summary>
    /// Bought counts places, not expansion steps, so it is added to the level's places directly.
    /// </summary>
    internal int PlacesOf(Guild guild) => Guilds.LevelOf(guild).Guild_storage + Guilds.Get<GuildStorageState>(guild).Bought;

    /// <summary>
    /// An alliance starts with the places of the first level row, whatever the levels of its guilds
    /// are.
    /// </summary>
    int PlacesOf(Alliance alliance) => (Guilds.Row.Level_infos?[0].Guild_storage ?? 0) + server.Accounts.Entity(alliance.Id).Get<GuildStorageState>().Bought;

    void List(Player player, cq_guild_storage request)
    {
        // A player without such a storage still gets an answer, with an empty list of items.
        sa_guild_storage answer = new() { Items = [], Alliance_storage = request.Alliance_storage };
        if (StoreOf(player, request.Alliance_storage, out int places, out _) is { } store)
            (answer.Items, answer.Max_size) = ([.. store.Items.Select(CharacterInfoBuilder.Info)], places);
        player.Send(answer);
    }

    /// <summary>Returns the storage of the player's guild or alliance; null if the player has none.</summary>
    GuildStorageState? StoreOf(Player player, bool ofAlliance, out int places, out bool isMaster)
    {
        (places, isMaster) = (0, false);
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // A member entry is only found through a guild, so once self is set, guild isn't null
        // either.
        if (self is null)
            return null;
        // Set before the alliance lookup, so it can be true although null is returned. Callers
        // therefore check the storage first.
        isMaster = GuildGrades.IsMaster(self.Grade);
        if (!ofAlliance)
        {
            places = PlacesOf(guild!);
            return Guilds.Get<GuildStorageState>(guild!);
        }
        if (server.Get<AllianceRegistry>().Of(guild!) is not { } alliance)
            return null;
        places = PlacesOf(alliance);
        return server.Accounts.Entity(alliance.Id).Get<GuildStorageState>();
    }

    void Expand(Player player, cq_guild_storage_expansion request)
    {
        GuildStorageState? store = StoreOf(player, request.Alliance_storage, out int places, out bool isMaster);
        int steps = request.Expansion_count;
        // Payment comes last in this chain, so diamonds are only taken once every other condition
        // has passed. The division rounds down: with a maximum of 100, 30 bought and 20 per
        // expansion, 70 / 20 allows 3 steps.
        ResultCode_e? problem = store is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !isMaster ? ResultCode_e.GUILD_PERMISSION
            : steps < 1 || steps > (Rules.expansion_max_size - store.Bought) / Rules.size_per_expansion ? ResultCode_e.GUILD_BAD_REQUEST
            : server.Wallet.Pay(player.Session!.Character!, Price.Diamond((long)Rules.cost_per_expansion * steps)) ? null
            : ResultCode_e.GUILD_NOT_ENOUGH_DIANOND;
        if (player.Refuse<sa_guild_storage_expansion>(problem))
            return;
        store!.Bought += steps * Rules.size_per_expansion;
        // The variable places was read before the purchase, so the new places are added to it
        // here.
        player.Send(new sa_guild_storage_expansion { Max_size = places + (steps * Rules.size_per_expansion), Alliance_storage = request.Alliance_storage });
        Guild guild = Guilds.Of(player.Session!.Character!)!;
        Show(request.Alliance_storage ? server.Get<AllianceRegistry>().GuildsOf(server.Get<AllianceRegistry>().Of(guild)!) : [guild], request.Alliance_storage);
    }

    /// <summary>Distributes items. If any part of the request is invalid, nothing is distributed.</summary>
    void HandOut(Player player, cq_guild_storage_distributions request)
    {
        GuildStorageState? store = StoreOf(player, request.Alliance_storage, out _, out bool isMaster);
        List<Distribution> wishes = request.Distributions ?? [];
        Guild guild = Guilds.MembershipOf(player).Guild!;
        // The recipient's id is a guild's id for an alliance's storage, and a character's id for a
        // guild's. This must only run once a storage has been found, because it relies on the
        // guild and alliance being there.
        bool IsForOne(Distribution wish) => request.Alliance_storage
            ? server.Get<AllianceRegistry>().Of(guild)!.Find(wish.Dst_member_pc_db_id) is not null : guild.Find(wish.Dst_member_pc_db_id) is not null;
        // The order matters: the first case ensures that guild and alliance exist, and recipients
        // must be known before they are tested for being bots. Amounts are summed per stack, so
        // two wishes for 3 items each from a stack of 5 are refused. Adding them as long keeps
        // large counts from overflowing, and an unknown stack counts as 0.
        ResultCode_e? problem = store is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !isMaster ? ResultCode_e.GUILD_PERMISSION
            // For a day after joining, a guild can't take items from the alliance's storage, since it could take everything and leave.
            : request.Alliance_storage && server.Get<AllianceRegistry>().Of(guild)!.Find(guild.Id) is { Grade: not GuildGrade_e.Master } own
                && server.Now - own.Since < TimeSpan.FromDays(1) ? ResultCode_e.GUILD_ALLIANCE_PERMISSION
            : wishes.Count == 0 || wishes.Exists(wish => wish.Item_count < 1) ? ResultCode_e.GUILD_BAD_REQUEST
            : !wishes.TrueForAll(IsForOne) ? ResultCode_e.GUILD_PLAYER_NOT_FOUND
            // A bot can't use the items, so they would be lost.
            : !request.Alliance_storage && wishes.Exists(wish => server.Get<GuildMembers>().IsBot(guild.Find(wish.Dst_member_pc_db_id)!))
                ? ResultCode_e.GUILD_NOT_OWNER
            : wishes.GroupBy(wish => wish.Src_item_db_id)
                .Any(same => same.Sum(wish => (long)wish.Item_count) > (store.Items.Find(item => item.Id == same.Key)?.Count ?? 0))
                ? ResultCode_e.GUILD_NOT_ENOUGH_ITEM
            : !request.Alliance_storage && wishes.Sum(wish => (long)wish.Item_count) > LeftToHandOut(guild) ? ResultCode_e.GUILD_DISTRIBUTE_MAX
            : null;
        if (player.Refuse<sa_guild_storage_distributions>(problem))
            return;
        HandOut(guild, store!, wishes, request.Alliance_storage);
        // After the distribution, each requested stack is either still stored with a lower count,
        // and sent as an update, or gone, and listed as removed.
        HashSet<long> touched = [.. wishes.Select(wish => wish.Src_item_db_id)];
        player.Send(new sa_guild_storage_distributions
        {
            Alliance_storage = request.Alliance_storage,
            Update_items = [.. store!.Items.Where(item => touched.Contains(item.Id)).Select(CharacterInfoBuilder.Info)],
            Remove_items = [.. touched.Where(id => !store.Items.Exists(item => item.Id == id))],
        });
    }

    /// <summary>
    /// Carries out wishes without checking them, so callers must make sure that stacks, amounts and
    /// recipients are valid. The request handler does so by its checks, and Share by building the
    /// wishes from the storage itself.
    /// </summary>
    void HandOut(Guild guild, GuildStorageState store, List<Distribution> wishes, bool ofAlliance)
    {
        DateTime today = new GuildPeriods(server).Today;
        // Starts the count for a new day. It has to happen before the sum is added below, or
        // yesterday's items would count towards today's limit.
        if (store.Day < today)
            (store.Day, store.HandedOut) = (today, 0);
        List<Guild> listeners = ofAlliance ? [.. server.Get<AllianceRegistry>().GuildsOf(server.Get<AllianceRegistry>().Of(guild)!)] : [guild];
        foreach (Distribution wish in wishes)
        {
            // The kind is read before Give, which removes the stack from the storage when the wish
            // empties it.
            int kind = store.Items.Find(item => item.Id == wish.Src_item_db_id)!.MetaId;
            Give(store, store.Items.Find(item => item.Id == wish.Src_item_db_id)!, wish, ofAlliance);
            if (!ofAlliance)
                server.Get<GuildMail>().Write(server.Accounts.FindCharacter(wish.Dst_member_pc_db_id)!, GuildMail.Gift, guild);
            // All members are told who has received what.
            foreach (Guild listener in listeners)
            {
                // Each guild's members get the event under their own guild's id, even if the
                // recipient is another guild of the alliance.
                Guilds.Tell(listener, new sn_guild_event
                {
                    Guild_db_id = listener.Id, Type = GuildEvent_e.HANDED_OUT, Player_db_id = wish.Dst_member_pc_db_id, Value = kind, Count = wish.Item_count,
                    By = guild.Master?.Name ?? "",
                    Name = ofAlliance ? Guilds.Find(wish.Dst_member_pc_db_id)!.Name : guild.Find(wish.Dst_member_pc_db_id)!.Name,
                });
            }
        }
        // Items are counted, not wishes, and only for a guild's own storage, since the alliance's
        // has no daily limit.
        if (!ofAlliance)
            (store.HandedOut, store.LastHandedOut) = (store.HandedOut + wishes.Sum(wish => wish.Item_count), server.Now);
        if (wishes.Count > 0)
            Show(listeners, ofAlliance);
    }

    /// <summary>
    /// Distributes the daily number of items among a guild's players. If the guild leads its alliance, also distributes the alliance's items among the guilds.
    /// Those with the highest contribution come first. Used by bots that lead a guild.
    /// </summary>
    internal void Share(Guild guild)
    {
        // Sorting comes before DistinctBy, so of several characters with the same PersonOf value,
        // the one with the highest contribution is kept.
        List<long> people = [.. guild.Members.Where(member => !server.Get<GuildMembers>().IsBot(member)).OrderByDescending(member => member.Contribution)
            .Select(member => server.Accounts.FindCharacter(member.Id)).OfType<Character>().DistinctBy(CharacterDirectory.PersonOf)
            .Select(character => character.Id)];
        GuildStorageState store = Guilds.Get<GuildStorageState>(guild);
        HandOut(guild, store, Shares(store, people, LeftToHandOut(guild)), false);
        if (server.Get<AllianceRegistry>().Of(guild) is not { } alliance || alliance.Master != guild.Id)
            return;
        store = server.Accounts.Entity(alliance.Id).Get<GuildStorageState>();
        // The recipients are guild ids here, and int.MaxValue means that everything stored is
        // distributed.
        HandOut(guild, store, Shares(store, [.. alliance.Guilds.OrderByDescending(one => one.Contribution).Select(one => one.Id)], int.MaxValue), true);
    }

    /// <summary>
    /// Deals out single items in turn, then merges equal pairs of stack and recipient into one
    /// wish. With stacks A of 3 and B of 2, recipients X and Y and a limit of 4, the turns are A to
    /// X, A to Y, A to X and B to Y, giving three wishes. A negative limit yields none.
    /// </summary>
    static List<Distribution> Shares(GuildStorageState store, List<long> whom, int most)
    {
        // Without recipients, the remainder below would divide by zero.
        if (whom.Count == 0)
            return [];
        // The list is complete before it is returned, so HandOut can change the stacks while it
        // goes through the wishes.
        return
        [
            .. store.Items.SelectMany(item => Enumerable.Repeat(item.Id, item.Count)).Take(Math.Max(0, most))
                .Select((item, turn) => (Item: item, To: whom[turn % whom.Count])).GroupBy(share => share)
                .Select(share => new Distribution { Src_item_db_id = share.Key.Item, Dst_member_pc_db_id = share.Key.To, Item_count = share.Count() }),
        ];
    }

    void Give(GuildStorageState store, Item item, Distribution wish, bool toGuild)
    {
        Item given = item;
        // For part of a stack, a copy with a new id is given away and the rest keeps its id.
        // Otherwise the stored item itself moves, so it must leave this list first.
        if (wish.Item_count < item.Count)
        {
            given = item.Copy(server.Accounts.NextId(), wish.Item_count);
            item.Count -= wish.Item_count;
        }
        else
        {
            store.Items.Remove(item);
        }
        Note(store.Out, new(server.Now, item.MetaId, wish.Item_count, (int)(toGuild ? GuildItemDst_e.AllianceReward : GuildItemDst_e.GuildReward),
            wish.Dst_member_pc_db_id));
        // A guild receives only kind and count, which Put merges into its stacks or passes on to
        // its master if there is no room. A character receives the item object itself.
        if (toGuild)
            Put(Guilds.Find(wish.Dst_member_pc_db_id)!, given.MetaId, given.Count, GuildItemSrc_e.Stronghold);
        else
            server.Inventory.Give(server.Accounts.FindCharacter(wish.Dst_member_pc_db_id)!, given);
    }

    void Tell(Player player, cq_guild_storage_log request)
    {
        GuildStorageState? store = StoreOf(player, request.Alliance_storage, out _, out _);
        // Without a storage the log is empty. Entries are stored newest first, so a start of 0
        // shows the latest ones.
        List<GuildStorageEntry> entries = (request.Is_input ? store?.In : store?.Out) ?? [];
        player.Send(new sa_guild_storage_log
        {
            Is_input = request.Is_input, Start_num = request.Start_num, Alliance_storage = request.Alliance_storage,
            Logs =
            [
                .. entries.Skip(Math.Max(0, request.Start_num)).Take(Math.Clamp(request.Count, 0, MostAtOnce)).Select(entry => new GuildStorageLog
                {
                    Is_input = request.Is_input, Log_date = entry.At.Ticks, Item_meta_id = entry.Item, Item_count = entry.Count, Dst_member_pc_db_id = entry.To,
                    Src_type = request.Is_input ? (GuildItemSrc_e)entry.Way : GuildItemSrc_e.None, Dst_type = request.Is_input ? 0 : (GuildItemDst_e)entry.Way,
                }),
            ],
        });
    }

    /// <summary>
    /// Adds the entry at the front and drops the oldest once there are more than MostEntries. One
    /// removal is enough, since each call adds one entry at most.
    /// </summary>
    static void Note(List<GuildStorageEntry> entries, GuildStorageEntry entry)
    {
        if (entry.Count == 0)
            return;
        entries.Insert(0, entry);
        if (entries.Count > MostEntries)
            entries.RemoveAt(MostEntries);
    }

    /// <summary>Sends the items of a guild that has ended to its master.</summary>
    internal void Clear(Guild guild) => Clear(Guilds.Get<GuildStorageState>(guild), guild, GuildMail.StoreRoom);

    /// <summary>Sends the items of an alliance that has ended to the master of its last guild.</summary>
    internal void Clear(Alliance alliance, Guild? last) => Clear(server.Accounts.Entity(alliance.Id).Get<GuildStorageState>(), last, GuildMail.AllianceStore);

    /// <summary>
    /// If there is no master to be found, or the master is a bot, this returns before the storage
    /// is touched.
    /// </summary>
    void Clear(GuildStorageState store, Guild? guild, int form)
    {
        if (server.Accounts.FindCharacter(guild?.Master?.Id ?? 0) is not { } master || BotCharacters.IsBot(master))
            return;
        // A letter holds a limited number of items, so the storage is split over as many letters
        // as needed. Chunk copies the items into arrays, so clearing the list afterwards doesn't
        // empty the letters.
        foreach (Item[] some in store.Items.Chunk(Letter.MaxItems))
            server.Mail.Send(master, new Letter { FormId = form, Items = [.. some] });
        store.Items.Clear();
    }
}
