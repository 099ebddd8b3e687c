/*
 * Takes an invitation between two players from request to result. Ask stores it in m_meetings; it
 * leaves the list through End when it is answered, or through Cancel when it is withdrawn, expires
 * or loses a player. An invitation in the opposite direction counts as an acceptance, so both Ask
 * and Answer can lead through End to Meet. Play and Mate charge the sender and hand out the
 * results without repeating the checks of ProblemOf, so they may only run right after End has
 * returned null for an accepted invitation.
 */
using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;
using money_meta;
using petmating_meta;

namespace Ardo.Realm.Companions;

/// <summary>
/// Lets the pets of two players play or mate. One player sends an invitation, the other answers. The result is applied to both players in one transaction, so
/// neither can end up with only the costs.
/// </summary>
public sealed class PetInvitations(GameServer server) : IFeature
{
    /// <summary>Maximum distance in metres. The client checks for 3; the rest allows for latency.</summary>
    const double Reach = 6;

    /// <summary>
    /// The base of petmating_baby_rate: with a rate of 2,500, the rolls 0 to 2,499 out of 0 to
    /// 9,999 succeed, which is a quarter.
    /// </summary>
    const int Whole = 10_000;

    /// <summary>Added to the client's own time limit, so that the client always gives up first.</summary>
    static readonly TimeSpan s_grace = TimeSpan.FromSeconds(3);

    /// <summary>
    /// The open invitations. Ask turns down a new one if either player is already part of another,
    /// as sender or as invited player, so an avatar is in at most one.
    /// </summary>
    readonly RollbackList<PetInvitation> m_meetings = [];

    Wire.GameConstants.Pet Rules => server.Data.Config.pet;

    money_type_e Money => (money_type_e)Rules.petmatingcostType;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_target_equip_pet_info>(Look);
        handlers.OnContact<cq_pet_mating_ask>((player, request) => Ask(player, request.Target_instant_id, isPlay: false, 0));
        handlers.OnContact<cq_pet_play_ask>((player, request) => Ask(player, request.Target_instant_id, isPlay: true, request.Pet_play_item_db_id));
        handlers.On<cq_pet_mating_ask_cancel>((player, _) => TakeBack(player, isPlay: false));
        handlers.On<cq_pet_play_ask_cancel>((player, _) => TakeBack(player, isPlay: true));
        handlers.On<cq_pet_mating_response>((player, request) => Answer(player, request.Accept, isPlay: false));
        handlers.On<cq_pet_play_response>((player, request) => Answer(player, request.Accept, isPlay: true));
        server.Ticked += Tick;
    }

    /// <summary>Sends information about another player's pet, which the client shows before an invitation.</summary>
    void Look(Player player, cq_target_equip_pet_info request)
    {
        if (player.Avatar is not { } avatar || avatar.Zone.Find(request.Target_instant_id) is not Avatar other || PetOf(other) is not { } pet)
            player.Refuse<sa_target_equip_pet_info>(ResultCode_e.PET_MATING_ERROR);
        else
        {
            // The pet and the buff are those of the other player, but the matings left are those
            // of the player who asks.
            player.Send(new sa_target_equip_pet_info
            {
                Target_equip_pet_info = Pets.InfoOf(pet), Pet_buff_meta_id = server.Get<PetBuffs>().Of(other.Character),
                Pet_mating_count = MatingsLeft(avatar.Character),
            });
        }
    }

    /// <summary>
    /// The toy is the id of an item in the sender's inventory, while the stored invitation holds
    /// the item's table id, which is what the price and the buff are looked up by.
    /// </summary>
    void Ask(Player player, int target, bool isPlay, long toy)
    {
        Avatar? asker = player.Avatar, asked = asker?.Zone.Find(target) as Avatar;
        // Two players who invite each other have both agreed.
        if (m_meetings.Find(m => m.Asked == asker && m.Asker == asked && m.IsPlay == isPlay) is { } wish)
        {
            // The earlier invitation is the one carried out, so its sender pays and its toy
            // counts; a toy in this request is ignored.
            if (Refuse(End(wish, accepts: true)))
                return;
            Confirm();
            // End has only answered the first sender. This player has sent an invitation too, so
            // the client also gets an answer to that one.
            Respond(asker!, isPlay, accepts: true);
            Meet(wish);
            return;
        }
        Item? thing = player.Session!.Character!.Items.Find(toy);
        // The first case must stay first, since the later ones read both avatars. ProblemOf gets a
        // provisional invitation without an end time, which it doesn't look at.
        ResultCode_e? problem =
            asker is null || asked is null || asker == asked || !asked.IsReady ? isPlay ? ResultCode_e.PET_PLAY_ERROR : ResultCode_e.PET_MATING_ERROR
            : !MayBeAsked(asked.Character, asker.Character, isPlay) ? isPlay ? ResultCode_e.PET_PLAY_OPTION_DENY : ResultCode_e.PET_MATING_OPTION_DENY
            : m_meetings.Exists(m => m.Asker == asker || m.Asked == asker || m.Asker == asked || m.Asked == asked) ? ResultCode_e.PET_INTERACTION_ALREADY
            : toy != 0 && thing is null ? ResultCode_e.PET_PLAY_ERROR
            : ProblemOf(new(asker, asked, isPlay, thing?.MetaId ?? 0, default));
        if (Refuse(problem))
            return;
        // With a waiting time of 10 seconds, the invitation expires here after 13.
        PetInvitation meeting = new(asker!, asked!, isPlay, thing?.MetaId ?? 0, server.Now + TimeSpan.FromSeconds(Rules.petRequestWaitSeconds) + s_grace);
        m_meetings.Add(meeting);
        Confirm();
        if (isPlay)
            asked!.Player.Send(new sn_pet_play_ask { Ask_instant_id = asker!.Id });
        else
            asked!.Player.Send(new sn_pet_mating_ask { Ask_instant_id = asker!.Id });

        bool Refuse(ResultCode_e? reason) => isPlay ? player.Refuse<sa_pet_play_ask>(reason) : player.Refuse<sa_pet_mating_ask>(reason);
        void Confirm() => player.Send(isPlay ? new sa_pet_play_ask() : new sa_pet_mating_ask());
    }

    /// <summary>Returns why the invitation can't be carried out; null if it can. Checked when it is sent and again when it is accepted.</summary>
    ResultCode_e? ProblemOf(PetInvitation meeting)
    {
        (Avatar asker, Avatar asked) = (meeting.Asker, meeting.Asked);
        ResultCode_e error = meeting.IsPlay ? ResultCode_e.PET_PLAY_ERROR : ResultCode_e.PET_MATING_ERROR;
        // Positions, lives and active pets can change while an invitation is open, so they are
        // read afresh at each call.
        if (!meeting.IsAlive || asker.Position.DistanceTo(asked.Position) > Reach || PetOf(asker) is not { } one || PetOf(asked) is not { } other)
            return error;
        if (meeting.IsPlay)
        {
            PetBuffs cheers = server.Get<PetBuffs>();
            // Playing would replace a pet buff that is still running, so neither player may have
            // one. Only the sender needs the toys.
            return cheers.Of(asker.Character) != 0 || cheers.Of(asked.Character) != 0 ? ResultCode_e.PET_PLAY_PET_BUFF_REMAIN
                : meeting.Toy != 0 && !Wallet.CanPay(asker.Character, ToyPrice(meeting.Toy)) ? error : null;
        }
        // Both pets need the minimum level and both players a mating left today, but only the
        // sender needs the money. Nothing is taken here; Mate does that.
        return BabyOf(one, other) is null ? ResultCode_e.PET_MATING_RESULT_PETBABY_META_ID
            : PetGrowth.LevelOf(one) < Rules.petmatinglimitlevel || PetGrowth.LevelOf(other) < Rules.petmatinglimitlevel || MatingsLeft(asker.Character) < 1
                || MatingsLeft(asked.Character) < 1
                || !Wallet.CanPay(asker.Character, new Price(Money, Rules.petmatingcostCount)) ? error : null;
    }

    void Answer(Player player, bool accepts, bool isPlay)
    {
        if (m_meetings.Find(m => m.Asked == player.Avatar && m.IsPlay == isPlay) is not { } meeting)
        {
            // It is no error if the invitation is gone when a refusal arrives: a player who invites the sender in turn has thereby accepted, but the client
            // still refuses the old invitation by itself.
            if (accepts)
                Refuse(isPlay ? ResultCode_e.PET_PLAY_ERROR : ResultCode_e.PET_MATING_ERROR);
            else
                Confirm();
            return;
        }
        // On failure both sides learn of it: End sends the inviting player a refusal, and this
        // player gets the reason.
        if (Refuse(End(meeting, accepts)))
            return;
        Confirm();
        if (accepts)
            Meet(meeting);

        bool Refuse(ResultCode_e? reason) => isPlay ? player.Refuse<sa_pet_play_response>(reason) : player.Refuse<sa_pet_mating_response>(reason);
        void Confirm() => player.Send(isPlay ? new sa_pet_play_response() : new sa_pet_mating_response());
    }

    /// <summary>Ends an invitation and sends the answer to its sender. Returns why an accepted invitation can't be carried out; null if it can.</summary>
    ResultCode_e? End(PetInvitation meeting, bool accepts)
    {
        // Removed before the check, so an accepted invitation that fails is used up as well and
        // needs a new request.
        Forget(meeting);
        ResultCode_e? problem = accepts ? ProblemOf(meeting) : null;
        Respond(meeting.Asker, meeting.IsPlay, accepts && problem is null);
        return problem;
    }

    void Meet(PetInvitation meeting)
    {
        if (meeting.IsPlay)
            Play(meeting);
        else
            Mate(meeting);
    }

    static void Respond(Avatar asker, bool isPlay, bool accepts)
    {
        if (isPlay)
            asker.Player.Send(new sn_pet_play_response { Accept = accepts });
        else
            asker.Player.Send(new sn_pet_mating_response { Accept = accepts });
    }

    /// <summary>
    /// The client gets its confirmation even if no invitation is left, for example because it has
    /// just been answered or has expired.
    /// </summary>
    void TakeBack(Player player, bool isPlay)
    {
        if (isPlay)
            player.Send(new sa_pet_play_ask_cancel());
        else
            player.Send(new sa_pet_mating_ask_cancel());
        if (m_meetings.Find(m => m.Asker == player.Avatar && m.IsPlay == isPlay) is { } meeting)
            Cancel(meeting);
    }

    /// <summary>Withdraws an invitation and tells the invited player.</summary>
    void Cancel(PetInvitation meeting)
    {
        Forget(meeting);
        // A player who has left the zone or died gets no message; the invitation is gone either
        // way.
        if (!PetInvitation.IsHere(meeting.Asked))
            return;
        if (meeting.IsPlay)
            meeting.Asked.Player.Send(new sn_pet_play_ask_cancel { Ask_instant_id = meeting.Asker.Id });
        else
            meeting.Asked.Player.Send(new sn_pet_mating_ask_cancel { Ask_instant_id = meeting.Asker.Id });
    }

    void Forget(PetInvitation meeting)
    {
        m_meetings.Remove(meeting);
    }

    /// <summary>Ends the invitations that have expired, or whose players have left or died.</summary>
    void Tick()
    {
        // Cancel removes entries from m_meetings, so the loop runs over a copy.
        foreach (PetInvitation meeting in m_meetings.Where(m => !m.IsAlive || server.Now >= m.End).ToArray())
        {
            // The sender gets a refusal, as if the other player had declined; Cancel then informs
            // the invited player.
            if (PetInvitation.IsHere(meeting.Asker))
                Respond(meeting.Asker, meeting.IsPlay, accepts: false);
            Cancel(meeting);
        }
    }

    void Play(PetInvitation meeting)
    {
        // Without a toy, the buff is drawn from the configured list by weight. With one, it is
        // fixed by the toy's table row. The value 0 means that no buff was found.
        int mood = meeting.Toy == 0 ? WeightedChoice.Draw(Rules.pet_buff, one => one.rate, server.Random)?.buff_meta_id ?? 0
            : server.Data.Find<item_data>(meeting.Toy)?.Extra_value ?? 0;
        if (meeting.Toy != 0)
            server.Wallet.Pay(meeting.Asker.Character, ToyPrice(meeting.Toy));
        // Both players get the same buff, since it is chosen once before the loop.
        foreach (Avatar avatar in (Avatar[])[meeting.Asker, meeting.Asked])
        {
            server.Get<PetBuffs>().Apply(avatar, mood);
            avatar.Player.Send(new sn_pet_play_result { Buff_meta_id = mood });
            server.ReportDeed(avatar, QuestCategory_e.PetPlay, PetOf(avatar)?.MetaId ?? 0, 1);
        }
    }

    void Mate(PetInvitation meeting)
    {
        // Relies on ProblemOf having just found a baby for these two pets; without one, this would
        // throw.
        int baby = BabyOf(PetOf(meeting.Asker)!, PetOf(meeting.Asked)!)!.Value;
        server.Wallet.Pay(meeting.Asker.Character, new Price(Money, Rules.petmatingcostCount));
        // One roll decides for both players, so the pair succeeds or fails together. The sender's
        // payment is due in either case.
        bool isBorn = server.Random.Next(Whole) < Rules.petmating_baby_rate;
        foreach (Avatar avatar in (Avatar[])[meeting.Asker, meeting.Asked])
        {
            Character character = avatar.Character;
            // Uses up one of the day's matings for each player, whether or not a baby is born.
            Today(character).Matings++;
            sn_pet_mating_result result = new();
            // Room is checked for each player separately. With a maximum of 50 pets, a player with
            // 49 gets the baby, while a partner with 50 gets the consolation money from the same
            // successful roll.
            if (isBorn && PetGrowth.CountOf(character, server.Data) < server.Data.Config.inventory.max_inventory_pet)
            {
                server.Inventory.Give(character, baby, 1, GetItemPlace_e.GetItemPlace_PetMating);
                result.Petbaby_item_info = new() { Item_meta_id = baby, Item_count = 1 };
            }
            else
            {
                server.Wallet.Earn(character, Money, Rules.petmating_consolation);
                result.Interaction_reward_cost = Rules.petmating_consolation;
            }
            avatar.Player.Send(result);
            server.ReportDeed(avatar, QuestCategory_e.PetMating, PetOf(avatar)?.MetaId ?? 0, 1);
        }
    }

    /// <summary>
    /// An item that isn't in the list of toys gets a price of int.MaxValue pieces, so the check in
    /// ProblemOf turns it down as unaffordable.
    /// </summary>
    Price ToyPrice(int toy) => Price.Of(toy, Rules.pet_play_item.Find(one => one.item_meta_id == toy)?.play_need_item_count ?? int.MaxValue);

    Item? PetOf(Avatar avatar) => PetGrowth.PresentOf(avatar.Character, server.Data);

    /// <summary>Returns the baby pet that two pets can have; null if they can't have one.</summary>
    int? BabyOf(Item one, Item other)
    {
        (int a, int b) = (PetGrowth.RowOf(one, server.Data)!.Meta_id, PetGrowth.RowOf(other, server.Data)!.Meta_id);
        // The order of the pets doesn't matter: a row for 3 and 7 also fits 7 and 3.
        petmating_data? pair = server.Data.Rows<petmating_data>().Values
            .FirstOrDefault(row => (row.Pet_a_meta_id, row.Pet_b_meta_id) == (a, b) || (row.Pet_a_meta_id, row.Pet_b_meta_id) == (b, a));
        return server.Data.Find<petbaby_meta.petbaby_data>(pair?.Petbaby_meta_id ?? 0)?.Item_meta_link;
    }

    /// <summary>
    /// With 5 a day and 2 used, 3 are left. The result stays at 0 if the configured maximum drops
    /// below the number already used.
    /// </summary>
    int MatingsLeft(Character character) => Math.Max(0, Rules.petmatingmaxcount - Today(character).Matings);

    /// <summary>
    /// Starts the count again when the stored day isn't today. No timer does this, so read and
    /// change Matings only through this method; otherwise yesterday's count would still apply.
    /// </summary>
    PetMatingState Today(Character character)
    {
        PetMatingState day = character.Get<PetMatingState>();
        DateTime today = server.Calendar.Today;
        if (day.Day != today)
            (day.Day, day.Matings) = (today, 0);
        return day;
    }

    static bool MayBeAsked(Character character, Character asker, bool isPlay)
    {
        PetInvitationSettings manners = character.Get<PetInvitationSettings>();
        return Social.InvitationSettings.Allows(character, asker, isPlay ? manners.Play : manners.Mating);
    }
}
