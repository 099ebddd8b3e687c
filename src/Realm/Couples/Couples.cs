using Ardo.Realm.Bots;
using ardo_msg_social;
using item_meta;
using propose_meta;

namespace Ardo.Realm.Social;

/// <summary>Couples: proposals between friends, rewards and separation.</summary>
public sealed class Couples(GameServer server) : IFeature
{
    const double Beside = 30;

    static readonly TimeSpan s_week = TimeSpan.FromDays(7), s_thought = TimeSpan.FromSeconds(20), s_look = TimeSpan.FromSeconds(5);

    /// <summary>How long before the start of a day its reward can already be collected.</summary>
    static readonly TimeSpan s_early = TimeSpan.FromMinutes(1);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_couple_ask_out>(Ask);
        handlers.On<cq_couple_reply_ask_out>(Reply);
        handlers.On<cq_couple_reward>(Reward);
        handlers.On<cq_couple_farewell>(Farewell);
        server.Arrived += avatar =>
        {
            Couple couple = Of(avatar.Character);
            couple.IsUnseen = false;
            if (couple.State != propose_state.none)
                Tell(avatar.Character);
            // Schedule the bot's answer again, in case the server was stopped before it.
            if (couple.State == propose_state.askout && HasAsked(avatar.Character)
                && server.Accounts.FindCharacter(couple.Partner) is { } other && BotCharacters.IsBot(other))
                server.Scheduler.After(s_thought, () => AnswerProposal(other, avatar.Character));
        };
        server.Accounts.Removing += character => End(character);
        server.Scheduler.Every(s_look, Look);
    }

    /// <summary>Returns a character's relationship; an expired proposal is removed first.</summary>
    Couple Of(Character character)
    {
        Couple couple = character.Get<Couple>();
        // A proposal to a bot doesn't expire, since the bot only answers while the player is here.
        if (couple.State == propose_state.askout && server.Now >= couple.Until && !BotCharacters.IsBot(character)
            && !(server.Accounts.FindCharacter(couple.Partner) is { } partner && BotCharacters.IsBot(partner)))
            End(character);
        return couple;
    }

    /// <summary>Returns why a friendship can't be ended; null if it can. It can't while a proposal between the two characters is open.</summary>
    internal ResultCode_e? ProblemOfUnfriending(Character character, long friend) =>
        Of(character) is { State: propose_state.askout } couple && couple.Partner == friend ? ResultCode_e.COUPLE_NOT_DELETE_ASKOUT : null;

    /// <summary>Ends the relationship, or the open proposal, between two characters who stop being friends.</summary>
    internal void OnFriendshipEnded(Character character, long friend)
    {
        if (character.Get<Couple>() is { State: not propose_state.none } couple && couple.Partner == friend)
            Leave(character);
    }

    /// <summary>Ends the relationship. The character can't propose again for a week.</summary>
    void Leave(Character character)
    {
        if (character.Get<Couple>() is { State: propose_state.couple } couple)
            couple.FreeFrom = server.Now + s_week;
        End(character);
    }

    void Ask(Player player, cq_couple_ask_out request)
    {
        Character character = player.Session!.Character!;
        Item? cups = character.Items.Find(item => item.Id == request.Itemdbid);
        item_data? row = server.Data.Find<item_data>(cups?.MetaId ?? 0);
        propose_data? promise = row?.Item_type == ItemType_e.propose_set ? server.Data.Find<propose_data>(row.Extra_value) : null;
        Character? other = server.Accounts.FindCharacter(request.Target_pc_db_id);
        // If both characters propose to each other, they have both agreed.
        bool agree = Of(character) is { State: propose_state.askout } open && open.Partner == other?.Id && !HasAsked(character);
        ResultCode_e? problem =
            promise is null || request.Letter_style_no < 0 || request.Letter_style_no >= server.Data.Config.propose_presets.Count
            ? ResultCode_e.INVALID_PARAMETER
            : other is null || !Friends.AreFriends(character, other.Id) || CharacterDirectory.PersonOf(other) == CharacterDirectory.PersonOf(character)
            ? ResultCode_e.COUPLE_NOT_FRIEND
            : agree ? null
            : server.Now < Of(character).FreeFrom ? ResultCode_e.DB_COUPLE_FAREWELL_PENALTY
            : Of(character).State != propose_state.none || Of(other).State != propose_state.none ? ResultCode_e.COUPLE_ALREADY
            // A bot accepts every friend whom it has known for a week. Others are refused before they pay.
            : BotCharacters.IsBot(other) && server.Now - other.Get<FriendList>().Since.GetValueOrDefault(character.Id) < s_week
            ? ResultCode_e.SOCIAL_REQ_COOLTIME : null;
        if (player.Refuse<sa_couple_ask_out>(problem))
            return;
        if (agree)
        {
            Answer(character, other!, yes: true);
            return;
        }
        server.Inventory.Take(character, cups!, 1);
        Write(character, other!, promise!, request.Letter_style_no);
        player.Send(new sa_couple_ask_out { Target_name = other!.Name });
        Tell(character);
        Tell(other);
        if (BotCharacters.IsBot(other))
            server.Scheduler.After(s_thought, () => AnswerProposal(other, character));
    }

    void Write(Character from, Character to, propose_data promise, sbyte style)
    {
        DateTime until = server.Now.AddHours(promise.Mail_expire_hour);
        int letter = server.Data.Rows<item_data>().Values.First(row => row.Item_type == ItemType_e.love_letter).Meta_id;
        server.Mail.Send(to, new Letter
        {
            FormId = promise.Letter_mailform_meta_id, Sender = from.Name, ExpireDate = until.Ticks,
            Items = [new() { Id = server.Accounts.NextId(), MetaId = letter, MakerId = from.Id, LetterStyle = style, ExpireDate = until.Ticks }],
        });
        long id = server.Accounts.NextId();
        foreach ((Character one, Character other) in new[] { (from, to), (to, from) })
        {
            Couple couple = one.Get<Couple>();
            couple.Id = id;
            (couple.State, couple.Partner, couple.Row, couple.Since, couple.Until, couple.HasAsked) = (propose_state.askout, other.Id, promise.Meta_id,
                server.Now, until, one == from);
            couple.IsUnseen = server.PlayerOf(one) is null;
        }
    }

    /// <summary>Accepts a proposal for a bot.</summary>
    void AnswerProposal(Character neighbour, Character character)
    {
        if (Of(neighbour) is { State: propose_state.askout } couple && couple.Partner == character.Id)
            Answer(neighbour, character, yes: true);
    }

    void Reply(Player player, cq_couple_reply_ask_out request)
    {
        Character character = player.Session!.Character!;
        Item? letter = character.Items
            .Find(item => item.Id == request.Itemdbid && server.Data.Find<item_data>(item.MetaId)?.Item_type == ItemType_e.love_letter);
        Couple couple = Of(character);
        if (player.Refuse<sa_couple_reply_ask_out>(letter is null ? ResultCode_e.INVALID_PARAMETER : null))
            return;
        bool hasAsked = HasAsked(character);
        // Use up the letter even if its proposal has expired.
        server.Inventory.Take(character, letter!, 1);
        if (couple.State == propose_state.couple && couple.Partner == letter!.MakerId)
        {
            player.Send(new sa_couple_reply_ask_out { Target_pc_db_id = couple.Partner, Is_apply = true });
            return;
        }
        // An old letter from the same partner must not answer the character's own new proposal.
        Character? other = couple.State == propose_state.askout && !hasAsked && couple.Partner == letter!.MakerId
            ? server.Accounts.FindCharacter(couple.Partner) : null;
        if (!player.Refuse<sa_couple_reply_ask_out>(other is null ? ResultCode_e.COUPLE_NOT : null))
            Answer(character, other!, request.Is_apply);
    }

    void Answer(Character asked, Character asker, bool yes)
    {
        foreach ((Character one, Character other) in new[] { (asked, asker), (asker, asked) })
        {
            Couple couple = one.Get<Couple>();
            // NextReward isn't reset: there is only one reward per day, even with a new partner.
            (couple.State, couple.Since) = (yes ? propose_state.couple : propose_state.none, server.Now);
            Notify(one, other.Id, yes ? CoupleAnswer.Yes : CoupleAnswer.No);
            Tell(one);
        }
    }

    void Reward(Player player, cq_couple_reward request)
    {
        Character character = player.Session!.Character!;
        Couple couple = Of(character);
        if (player.Avatar is not { } avatar
            || player.Refuse<sa_couple_reward>(couple.State != propose_state.couple ? ResultCode_e.COUPLE_NOT
                : server.Now + s_early < couple.NextReward ? ResultCode_e.COUPLE_REWARD_NOT : null))
            return;
        foreach (propose_reward_data benefit in server.Data.Find<propose_data>(couple.Row)?.Reward_list ?? [])
        {
            // Rewards with Payment_type set are given only once.
            if (benefit.Reward_type == RewardType_e.reward_meta_id && !(benefit.Payment_type && couple.HasBegun))
                Rewards.Give(avatar, benefit.Reward_value, server, ardo_msg_define.GetItemPlace_e.GetItemPlace_couple_reward);
        }
        // A reward that is collected shortly before its day counts for that day.
        DateTime day = server.Now < couple.NextReward ? couple.NextReward : server.Now;
        (couple.HasBegun, couple.NextReward) = (true, server.Calendar.DayAfter(day, 1));
        player.Send(new sa_couple_reward());
        Tell(character);
    }

    void Farewell(Player player, cq_couple_farewell request)
    {
        Character character = player.Session!.Character!;
        if (player.Refuse<sa_couple_farewell>(Of(character).State != propose_state.couple ? ResultCode_e.COUPLE_NOT : null))
            return;
        string name = server.Accounts.FindCharacter(character.Get<Couple>().Partner)?.Name ?? "";
        Leave(character);
        player.Send(new sa_couple_farewell { Target_name = name });
    }

    /// <summary>
    /// Whether the character has sent the open proposal. Older saved data doesn't say so; there, the receiver is the character who has the other's letter.
    /// </summary>
    bool HasAsked(Character character)
    {
        Couple couple = character.Get<Couple>();
        bool IsFromOther(Item item) =>
            item.MakerId == couple.Partner && server.Data.Find<item_data>(item.MetaId)?.Item_type == ItemType_e.love_letter;
        return couple.HasAsked || (server.Accounts.FindCharacter(couple.Partner)?.Get<Couple>().HasAsked != true
            && !character.Items.Exists(IsFromOther) && !character.Get<Inbox>().Letters.Exists(letter => letter.Items.Exists(IsFromOther)));
    }

    /// <summary>Ends the relationship or the open proposal for both characters.</summary>
    void End(Character character)
    {
        long partner = character.Get<Couple>().Partner;
        foreach (Character one in new[] { character, server.Accounts.FindCharacter(partner) }.OfType<Character>())
        {
            Couple couple = one.Get<Couple>();
            if (couple.State == propose_state.none || (one != character && couple.Partner != character.Id))
                continue;
            bool isProposal = couple.State == propose_state.askout;
            // If the other character hasn't been in the world since the proposal, this isn't a refusal, so the sender gets the proposal item back.
            if (isProposal && HasAsked(one) && server.Accounts.FindCharacter(couple.Partner)?.Get<Couple>().IsUnseen == true)
                GiveCupsBack(one, couple.Row);
            else if (isProposal ? HasAsked(one) : one != character)
                Notify(one, couple.Partner, isProposal ? CoupleAnswer.No : CoupleAnswer.HasParted);
            (couple.State, couple.Partner, couple.Row) = (propose_state.none, 0, 0);
            See(one, isNear: false);
            Tell(one);
        }
    }

    void GiveCupsBack(Character character, int promise)
    {
        if (server.Data.Rows<item_data>().Values.FirstOrDefault(row => row.Item_type == ItemType_e.propose_set && row.Extra_value == promise) is { } cups)
            server.Inventory.GiveBack(character, cups.Meta_id, 1);
    }

    /// <summary>Notifies the player, or stores the news until the player is online again.</summary>
    void Notify(Character character, long other, CoupleAnswer news)
    {
        Couple couple = character.Get<Couple>();
        (couple.News, couple.NewsOf, couple.NewsName) = (news, other, server.Accounts.FindCharacter(other)?.Name ?? "");
        if (server.PlayerOf(character)?.Avatar is { IsReady: true } avatar)
            Notify(avatar.Player, couple);
    }

    void Notify(Player player, Couple couple)
    {
        if (couple.News == CoupleAnswer.HasParted)
            player.Send(new sa_couple_farewell { Target_name = couple.NewsName });
        else if (couple.News != CoupleAnswer.None)
            player.Send(new sa_couple_reply_ask_out { Target_pc_db_id = couple.NewsOf, Is_apply = couple.News == CoupleAnswer.Yes });
        couple.News = CoupleAnswer.None;
    }

    void Tell(Character character)
    {
        Couple couple = character.Get<Couple>();
        bool isThere = server.Accounts.FindCharacter(couple.Partner) is { } other && server.Get<CharacterDirectory>().IsOnline(other);
        server.PlayerOf(character)?.Send(new sn_couple_modify { Info = couple.Info(isThere) });
    }

    void Look()
    {
        foreach (Avatar avatar in server.Avatars.Where(avatar => avatar.IsReady))
        {
            Couple couple = Of(avatar.Character);
            if (couple.News != CoupleAnswer.None)
                Notify(avatar.Player, couple);
            if (couple.State != propose_state.couple)
                continue;
            long partner = avatar.Character.Get<Couple>().Partner;
            See(avatar.Character, avatar.Zone.Avatars.Any(other => other.Character.Id == partner && other.Position.DistanceTo(avatar.Position) <= Beside));
        }
    }

    void See(Character character, bool isNear)
    {
        Couple couple = character.Get<Couple>();
        if (couple.IsNear == isNear)
            return;
        couple.IsNear = isNear;
        if (server.PlayerOf(character)?.Avatar is { } avatar)
            Stats.Update(avatar, server.Data);
    }
}
