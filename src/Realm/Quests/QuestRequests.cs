using Ardo.Realm.Social;
using ardo_msg_quest;
using item_meta;
using quest_meta;
using questgroup_meta;

namespace Ardo.Realm.Quests;

/// <summary>Handles the players' quest requests: accepting, retrying and giving up quests, handing items in, and taking rewards.</summary>
public sealed class QuestRequests(GameServer server) : IFeature
{
    const double EarShot = 12;
    const int MaxRedraws = 3;

    /// <summary>IDs of the quests that the quest menu offers.</summary>
    readonly IReadOnlySet<int> m_offered = server.Data.Rows<questgroup_data>().Values
        .Where(row => row.Kind is kind_e.NPCNormal or kind_e.DailyRandom or kind_e.MaribelQuest)
        .SelectMany(row => row.Quests ?? []).Select(entry => entry.Quest_meta_id).ToHashSet();

    /// <summary>Item IDs of the scrolls that start a quest, by quest ID.</summary>
    readonly Lazy<Dictionary<int, int>> m_letters = new(() => server.Data.Rows<item_data>().Values.Where(row => row.Item_type == ItemType_e.Scroll)
        .DistinctBy(row => row.Extra_value).ToDictionary(row => row.Extra_value, row => row.Meta_id));

    QuestTracker Book => server.Get<QuestTracker>();

    public void Register(RequestHandlers handlers)
    {
        server.DeedReported += AskForThings;
        handlers.On<cq_start_quest_at_menu>(Accept);
        handlers.On<cq_quest_try>(TryAgain);
        handlers.On<cq_quest_giveup>(Stage.Lobby, GiveUp);
        handlers.On<cq_quest_item_give>(HandOver);
        handlers.On<cq_quest_reward>((player, request) =>
        {
            if (player.Avatar is { } avatar && Book.Pay(avatar, request.QuestId))
            {
                player.Send(new sa_quest_reward { QuestId = request.QuestId });
                // After a part of the story, monsters don't attack the character until it moves.
                if (server.Data.Find<quest_data>(request.QuestId)?.Type == QuestType_e.Main)
                    avatar.Dialogue.ProtectAt(avatar.Position, server.Now);
            }
            else
                player.Refuse<sa_quest_reward>(ResultCode_e.QUEST_REWARD_NOT_FOUND);
        });
        handlers.On<cq_quest_rewardall>(RewardAll);
        handlers.On<cq_open_quest_menu>((player, _) => player.Send(new sa_open_quest_menu
        {
            Reset_counts = [new() { Zone_meta_id = player.Session!.Character!.ZoneId, Refresh_count = (short)Redraws(Book.LogOf(player.Session.Character)) }],
        }));
        handlers.On<cq_refresh_dailyrandom_quest>(Redraw);
        handlers.On<cq_term_quest_info>((player, _) => player.Send(new sa_term_quest_info
        {
            Questinfos = [.. server.Data.Rows<questgroup_data>().Values.Where(row => row.Kind is kind_e.Daily or kind_e.Weekly)
                .Select(row => new TermQuestInfo
                {
                    Questgroup_meta_id = row.Meta_id, Type = row.Kind == kind_e.Daily ? QuestTermType_e.Daily : QuestTermType_e.Weekly,
                })],
        }));
    }

    void Accept(Player player, cq_start_quest_at_menu request)
    {
        if (player.Avatar is not { } avatar)
            return;
        QuestLog log = Book.LogOf(avatar.Character);
        quest_data? row = Book.RowOf(request.Quest_meta_id);
        ResultCode_e? problem = Problem(avatar, log, row)
            ?? (request.Npc_instant_id == 0 ? null : Problem(avatar, row!, avatar.Zone.Find(request.Npc_instant_id)));
        if (problem is { } code)
        {
            player.Refuse<sa_start_quest_at_menu>(code);
            return;
        }
        // The player starts a failed quest anew, so its old entry is removed.
        log.Running.RemoveAll(failed => failed.Id == row!.Meta_id);
        ActiveQuest record = Book.Start(avatar, log, row!);
        player.Send(new sa_start_quest_at_menu { Quest_meta_id = row!.Meta_id, QuestInfo = Book.Info(row, record) });
        if (row.Party_play)
            server.Get<Parties>().TellPartyQuest(avatar.Character);
    }

    ResultCode_e? Problem(Avatar avatar, QuestLog log, quest_data? row) => row switch
    {
        null => ResultCode_e.QUEST_META_ID_ERROR,
        _ when QuestKind.Of(row).Begins != QuestStart.Accepted => ResultCode_e.QUEST_TYPE_ERROR,
        _ when !m_offered.Contains(row.Meta_id) => ResultCode_e.QUEST_NPC_GROUP,
        _ when log.Find(row.Meta_id) is { Failed: false } || Book.IsDone(log, row) => ResultCode_e.QUEST_REWARD_OVERLAP,
        _ when !QuestTracker.IsOfLevel(avatar.Character, row) => ResultCode_e.QUEST_LOW_LEVEL,
        { Type: QuestType_e.Maribel } when !server.Get<MaribelQuests>().IsUnlocked(log, row.Meta_id) => ResultCode_e.QUEST_MARIBEL_DATE_ERROR,
        _ when !Book.IsOpen(avatar.Character, log, row) || !IsAcceptable(avatar.Character, row) => ResultCode_e.QUEST_META_CONDITION,
        { Party_play: true } when !server.Get<Parties>().HasCompany(avatar.Character) => ResultCode_e.QUEST_PARTY_MEMBER_LACK,
        _ when Book.IsFull(log, row.Type) => ResultCode_e.QUEST_PLAYERABLE_COUNT_OVER,
        _ => null,
    };

    /// <summary>
    /// Returns why the NPC can't give the quest: the NPC is missing or too far away, or the quest belongs to another NPC. Null if nothing prevents it.
    /// </summary>
    static ResultCode_e? Problem(Avatar avatar, quest_data row, Unit? giver) => giver switch
    {
        null => ResultCode_e.QUEST_NPC_NOT_FOUND,
        _ when giver.Row.Meta_id != row.Unit_meta_id => ResultCode_e.QUEST_NPC_GROUP,
        _ when giver.Position.DistanceTo(avatar.Position) > EarShot => ResultCode_e.QUEST_NPC_TOO_FAR,
        _ => null,
    };

    bool IsAcceptable(Character character, quest_data row) => row.Accept_type switch
    {
        AcceptType_e.Item => Inventory.CountOf(character, row.Accept_meta_id) >= row.Accept_need_count,
        AcceptType_e.Quest => QuestLog.HasDone(character, row.Accept_meta_id),
        AcceptType_e.CombatPower => Stats.Power(character, server.Data) >= row.Accept_need_count,
        AcceptType_e.Title => server.Get<Progression.Titles>().Has(character, row.Accept_meta_id),
        AcceptType_e.NpcLike => NpcLikes.ValueOf(character, row.Accept_meta_id) >= row.Accept_need_count,
        _ => true,
    };

    void TryAgain(Player player, cq_quest_try request)
    {
        if (player.Avatar is not { } avatar || Find(avatar, request.Quest_meta_id) is not ({ Failed: true } record, { } row))
        {
            player.Refuse<sa_quest_try>(ResultCode_e.QUEST_IS_NOT_PROCEEDING);
            return;
        }
        if (request.Ok && !QuestTracker.IsOfLevel(avatar.Character, row))
        {
            player.Refuse<sa_quest_try>(ResultCode_e.QUEST_LOW_LEVEL);
            return;
        }
        player.Send(new sa_quest_try { Quest_meta_id = row.Meta_id, Ok = request.Ok });
        if (request.Ok)
            Book.Restart(avatar, Book.LogOf(avatar.Character), record, row);
    }

    /// <summary>
    /// Gives up a quest. Clients send this request before they start any quest, so it also succeeds if the player doesn't have the quest. Story quests can be
    /// tried again later.
    /// </summary>
    void GiveUp(Player player, cq_quest_giveup request)
    {
        if (player.Avatar is { } avatar && Find(avatar, request.Quest_meta_id) is ({ Rewardable: false } record, { } row))
        {
            if (QuestKind.Of(row).Begins == QuestStart.Accepted)
                Withdraw(avatar.Character, record, row);
            else if (row.Retry_type != 0)
                Book.Fail(avatar, row);
        }
        // Sent after the quest has failed: until it gets this answer, the client shows no message about the failure.
        player.Send(new sa_quest_giveup { Quest_meta_id = request.Quest_meta_id });
    }

    /// <summary>Removes an accepted quest. If only a scroll offers the quest, the character gets the scroll back.</summary>
    void Withdraw(Character character, ActiveQuest record, quest_data row)
    {
        Book.LogOf(character).Running.Remove(record);
        if (!record.Failed && !m_offered.Contains(row.Meta_id) && m_letters.Value.TryGetValue(row.Meta_id, out int letter))
            server.Inventory.GiveBack(character, letter, 1, ardo_msg_define.GetItemPlace_e.GetItemPlace_Quest);
    }

    (ActiveQuest? Record, quest_data? Row) Find(Avatar avatar, int quest) => (Book.LogOf(avatar.Character).Find(quest), Book.RowOf(quest));

    /// <summary>Returns the objectives for which items still have to be handed in, with the number of missing items.</summary>
    IEnumerable<(quest_data Row, Objective Aim, int Left)> Wishes(Avatar avatar) =>
        Book.ObjectivesLeft(avatar.Character, QuestCategory_e.Give)
            .Select(open => (open.Row, open.Objective, open.Objective.Needs - open.Record.Counts[open.Index]));

    /// <summary>When the player talks to an NPC, lets the NPC ask for the items that a quest needs, preferably for those that the character has.</summary>
    void AskForThings(Avatar avatar, QuestCategory_e deed, int unit, int count)
    {
        if (deed == QuestCategory_e.Meeting)
            AskForThings(avatar, unit);
    }

    /// <summary>Whether an NPC waits for items that the character has.</summary>
    public bool CanHandOver(Avatar avatar, int unit) =>
        Wishes(avatar).Any(open => open.Row.Give_npc_meta_id == unit && Inventory.CountOf(avatar.Character, open.Aim.Target) >= open.Left);

    void AskForThings(Avatar avatar, int unit)
    {
        (quest_data? Row, Objective Aim, int Left) wish = Wishes(avatar).Where(open => open.Row.Give_npc_meta_id == unit)
            .OrderByDescending(open => Inventory.CountOf(avatar.Character, open.Aim.Target) >= open.Left).FirstOrDefault();
        if (wish.Row is not null)
            avatar.Player.Send(new sn_quest_give_popup { Npc_meta_id = unit, Give_item_meta_id1 = wish.Aim.Target, Give_item_count1 = wish.Left });
    }

    /// <summary>Hands items in to an NPC. Their number comes from the quest, not from the request.</summary>
    void HandOver(Player player, cq_quest_item_give request)
    {
        if (player.Avatar is not { } avatar || avatar.Character.Items.Find(request.Give_item_db_id) is not { } item)
        {
            player.Refuse<sa_quest_item_give>(ResultCode_e.NEED_ITEM_LACK);
            return;
        }
        (quest_data Row, Objective Aim, int Left) wish = Wishes(avatar).FirstOrDefault(open => open.Aim.IsMetBy(QuestCategory_e.Give, item.MetaId));
        ResultCode_e? problem = wish.Row is null ? ResultCode_e.QUEST_IS_NOT_PROCEEDING
            : wish.Row.Give_npc_meta_id != 0 && !QuestTracker.IsNear(avatar, wish.Row.Give_npc_meta_id, EarShot) ? ResultCode_e.QUEST_NPC_TOO_FAR
            : item.IsLocked ? ResultCode_e.COLLECTIONBOOK_ITEM_LOCK
            : item.Count < wish.Left || avatar.Character.Equips.ContainsValue(item.Id) ? ResultCode_e.NEED_ITEM_LACK
            : null;
        if (problem is { } code)
        {
            player.Refuse<sa_quest_item_give>(code);
            return;
        }
        server.Inventory.Take(avatar.Character, item, wish.Left);
        player.Send(new sa_quest_item_give());
        server.ReportDeed(avatar, QuestCategory_e.Give, item.MetaId, wish.Left);
        // The NPC may need more items.
        AskForThings(avatar, wish.Row!.Give_npc_meta_id);
    }

    void RewardAll(Player player, cq_quest_rewardall request)
    {
        if (player.Avatar is not { } avatar)
            return;
        List<int> paid = [.. (request.Quest_meta_ids ?? []).Distinct().Where(quest => Book.Pay(avatar, quest))];
        if (paid.Count == 0)
            player.Refuse<sa_quest_rewardall>(ResultCode_e.QUEST_REWARD_NOT_FOUND);
        else
        {
            player.Send(new sa_quest_rewardall
            {
                Quest_meta_ids = paid,
                Rewards = [.. paid.Select(quest => RewardPreview.Of(server.Data, Book.RowOf(quest)!.Reward_meta_id_basic, avatar.Character))],
            });
        }
    }

    int Redraws(QuestLog log) => log.RedrawnAt >= server.Calendar.Today ? log.Redrawn : 0;

    /// <summary>Makes the daily quests that were completed today available again, for diamonds. Active quests stay as they are.</summary>
    void Redraw(Player player, cq_refresh_dailyrandom_quest request)
    {
        if (player.Avatar is not { } avatar)
            return;
        QuestLog log = Book.LogOf(avatar.Character);
        RealmConfig realmConfig = server.Data.Config;
        int drawn = Redraws(log), price = drawn switch
        {
            0 => realmConfig.quest_daily_random_renewal_1st,
            1 => realmConfig.quest_daily_random_renewal_2st,
            _ => realmConfig.quest_daily_random_renewal_3st,
        };
        int[] done = [.. log.Done.Keys.Where(quest => IsDaily(quest) && Book.IsDone(log, Book.RowOf(quest)!))];
        bool has = drawn < MaxRedraws && done.Length > 0;
        if (!has || !server.Wallet.Pay(avatar.Character, Price.Diamond(price)))
        {
            player.Refuse<sa_refresh_dailyrandom_quest>(has ? ResultCode_e.DIAMOND_LACK : ResultCode_e.QUEST_REFRESH_FAIL);
            return;
        }
        (log.Redrawn, log.RedrawnAt) = (drawn + 1, server.Now);
        foreach (int quest in done)
            log.Done[quest] = log.Done[quest] with { At = server.Calendar.Today.AddTicks(-1) };
        player.Send(new sa_refresh_dailyrandom_quest { Zone_meta_id = request.Zone_meta_id });
        Book.Refresh(avatar);
    }

    bool IsDaily(int quest) => Book.RowOf(quest)?.Type == QuestType_e.DailyRandom;
}
