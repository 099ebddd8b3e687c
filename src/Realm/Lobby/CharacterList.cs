/*
 * Answers lobby requests from the characters held in the player's account. Deletion has two steps:
 * a request only stores its time in DeleteRequestDate, and DeleteDueCharacters removes the
 * character once the configured hours have passed. That cleanup runs at the start of listing and
 * of creation, so both work with the characters that are really left. Creation checks the whole
 * request before it builds anything, and adds the character to the account only when it is
 * complete. Info builds the lobby's view of a character for both answers.
 */
using ardo_msg_inventory;
using ardo_msg_lobby;
using character_meta;
using item_meta;
using characterlevel_meta;
using unionskill_meta;

namespace Ardo.Realm.Lobby;

/// <summary>Handles the lobby's requests: lists, creates and deletes an account's characters.</summary>
public sealed class CharacterList(GameServer server) : IFeature
{
    /// <summary>
    /// OwnsLooks accepts the same item more than once, so without this limit a request could store
    /// a list of any length.
    /// </summary>
    const int MaxLooks = 16;

    readonly CharacterSlots m_places = new(server);

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_lobby_characterlist>(Stage.Lobby, (player, _) => List(player));
        handlers.On<cq_lobby_add_character>(Stage.Lobby, Add);
        handlers.On<cq_lobby_delete_character>(Stage.Lobby, Delete);
        handlers.On<cq_zone_to_lobby>(Stage.Lobby, (player, _) =>
        {
            server.LeaveWorld(player);
            player.Send(new sa_zone_to_lobby());
        });
    }

    void List(Player player)
    {
        Account account = player.Account!;
        DeleteDueCharacters(account);
        player.Send(new sa_lobby_characterlist
        {
            LobbycharacterInfoList = [.. account.Characters.Select(Info)],
            Character_slot_count = m_places.LockedFor(account),
            Character_slot_storeproduct_meta_id = m_places.Product,
            Is_return_event = server.Get<Commerce.ReturningPlayers>().IsUnclaimed(account),
        });
    }

    /// <summary>
    /// Deletes the characters whose waiting time before deletion has passed. If it would have ended in a period that the server's clock has skipped, it is
    /// extended by that period, since the clock may have been wrong.
    /// </summary>
    internal void DeleteDueCharacters(Account account)
    {
        (DateTime from, DateTime to) = server.Clock.Skipped;
        // Loops over a copy, because characters are removed on the way.
        foreach (Character marked in account.Characters.Where(c => c.DeleteRequestDate > 0).ToList())
        {
            // If the clock skipped from 10:00 to 15:00, a deletion due at 12:00 moves to 17:00.
            // The new time always lies after the skipped period, so a later call can't extend it
            // again.
            if (DeletionDue(marked) > from.Ticks && DeletionDue(marked) < to.Ticks)
                marked.DeleteRequestDate += (to - from).Ticks;
            if (DeletionDue(marked) > server.Now.Ticks)
                continue;
            // LogOut finds the session through the character's account, so it has to run before
            // the character is removed.
            server.Logins.LogOut(marked);
            server.Accounts.Remove(account, marked);
        }
    }

    void Add(Player player, cq_lobby_add_character request)
    {
        // Runs before the slot check, so an overdue character doesn't take up a slot.
        DeleteDueCharacters(player.Account!);
        if (request.AddCharacterInfo is not { } wish)
        {
            player.Refuse<sa_lobby_add_character>(ResultCode_e.INVALID_PARAMETER);
            return;
        }
        string name = (wish.Name ?? "").Trim();
        character_data? kind = server.Data.Find<character_data>(wish.Meta_id);
        // The first failing test decides the answer, and later ones rely on kind not being null.
        // With 6 slots at most, 2 of them still to be bought, OpenFor gives 4, so a fifth
        // character is refused.
        ResultCode_e? problem =
            kind is null || !kind.Open || kind.JobType != wish.JobType ? ResultCode_e.ADD_CHARACTER
            : player.Account!.Characters.Count >= m_places.OpenFor(player.Account) ? ResultCode_e.FORNT_ADD_CHARACTER_MAX_OVER
            : !OwnsLooks(kind, wish.Default_equip_items ?? []) ? ResultCode_e.ADD_CHARACTER
            : NameRules.Check(name, server);
        if (player.Refuse<sa_lobby_add_character>(problem))
            return;
        // The amount comes from the client, so it is limited to the configured maximum: with a
        // maximum of 100, 250 becomes 100 and -5 becomes 0. The answer reports the limited amount.
        int gold = Math.Clamp(request.Mini_game_reward_gold, 0, server.Data.Config.mini_game_reward_gold_max);
        Character character = new()
        {
            Name = name,
            MetaId = wish.Meta_id,
            HairColor = wish.HairColorIndex,
            EyeColor = wish.EyeColorIndex,
            SkinColor = wish.SkinColorIndex,
            DefaultEquips = Whole(kind!, wish.Default_equip_items ?? []),
            Gold = kind!.Gold + gold,
            Energy = server.Data.Find<characterlevel_data>(1)?.MaxEnergy ?? 0,
        };
        // MaxHp works on the character itself, so this can't be part of the initializer.
        character.Hp = Stats.MaxHp(character, server.Data);
        StartPosition.Put(character, server.Data);
        StartingKit.Give(character, kind, server.Data, server.Accounts.NextId);
        server.Accounts.Add(player.Account!, character);
        player.Send(new sa_lobby_add_character { AddLobbyCharacterInfo = Info(character), Mini_game_reward_gold = gold });
    }

    // Whether the class offers all the appearance items that were chosen for a new character.
    static bool OwnsLooks(character_data kind, List<int> items) =>
        items.Count <= MaxLooks && items.TrueForAll(i => (kind.Select_equips ?? []).Exists(e => e.Item_meta_id == i));

    // Fills each slot without a chosen item with the first item that the class offers, since clients can't show a character with missing parts.
    List<int> Whole(character_data kind, List<int> chosen)
    {
        EquipType_e Place(int item) => server.Data.Find<item_data>(item)?.Equip_type ?? 0;
        HashSet<EquipType_e> worn = [.. chosen.Select(Place)];
        // If the class offers hair A, hair B and face C and the player chose B, DistinctBy leaves
        // A and C, A is dropped because hair is taken, and the result is B, C.
        return [.. chosen, .. (kind.Select_equips ?? []).Select(choice => choice.Item_meta_id).DistinctBy(Place).Where(item => !worn.Contains(Place(item)))];
    }

    void Delete(Player player, cq_lobby_delete_character request)
    {
        // Searches only the player's own account, so the ID of someone else's character is
        // answered like an unknown one.
        Character? character = player.Account!.Characters.Find(c => c.Id == request.Character_db_id);
        // A reservation needs a character that isn't waiting yet and has no guild, a cancellation
        // one that is waiting. The session's current character can do neither.
        ResultCode_e? problem =
            character is null ? ResultCode_e.FRONT_DELETE_INVALID_DBID
            : character == player.Session!.Character ? ResultCode_e.FRONT_DELETE_INVALID_TYPE
            : request.Type == delete_e.RESERVE ? character.DeleteRequestDate > 0 ? ResultCode_e.FRONT_DELETE_WAITING
                : character.Get<Guilds.GuildMembership>().Guild != 0 ? ResultCode_e.FRONT_DELETE_GUILD_MEMBER : null
            : request.Type == delete_e.CANCEL ? character.DeleteRequestDate == 0 ? ResultCode_e.FRONT_DELETE_NOT_WAITING : null
            : ResultCode_e.FRONT_DELETE_INVALID_TYPE;
        if (player.Refuse<sa_lobby_delete_character>(problem))
            return;
        // 0 means that no deletion is pending; DeleteDueCharacters skips such characters.
        character!.DeleteRequestDate = request.Type == delete_e.RESERVE ? server.Now.Ticks : 0;
        player.Send(new sa_lobby_delete_character
        {
            Character_db_id = character.Id,
            Type = request.Type,
            Delete_request_date = character.DeleteRequestDate,
        });
    }

    /// <summary>
    /// The interval is in hours and the result in ticks: with an interval of 24, a character
    /// becomes due one day after the request. Only meaningful while DeleteRequestDate isn't 0.
    /// </summary>
    long DeletionDue(Character character) => character.DeleteRequestDate + server.Data.Config.character_delete_interval * TimeSpan.TicksPerHour;

    /// <summary>
    /// Missing data doesn't stop the list: an unknown class or pet becomes 0, and an equipped ID
    /// without a matching item is left out, as are plate slots.
    /// </summary>
    LobbyCharacterInfo Info(Character character)
    {
        LobbyCharacterInfo info = new()
        {
            Db_id = character.Id,
            JobType = server.Data.Find<character_data>(character.MetaId)?.JobType ?? 0,
            Name = character.Name,
            Level = (short)character.Level,
            Exp = character.Exp,
            HairColorIndex = character.HairColor,
            SkinColorIndex = character.SkinColor,
            EyeColorIndex = character.EyeColor,
            Meta_id = character.MetaId,
            Changejob_meta_id = character.Get<Skills.SkillState>().Job,
            Hp = character.Hp,
            Maxhp = Stats.MaxHp(character, server.Data),
            Cp = Stats.Power(character, server.Data),
            Zone_meta_id = character.ZoneId,
            Energy = character.Energy,
            Logout_date = Social.CharacterDirectory.LastPlayed(character)?.ToString("yyyy-MM-dd HH:mm:ss", System.Globalization.CultureInfo.InvariantCulture)
                ?? "",
            Equip_costume = Costumes.CostumeInventory.Info(character),
            Default_equip_items = [.. character.DefaultEquips],
            Equip_items = [.. character.Equips
                .Select(e => (Slot: e.Key, Item: character.Items.Find(i => i.Id == e.Value)))
                .Where(e => e.Item is not null && !Plates.PlateSlots.Is(e.Slot))
                .Select(e => new Equip_Item_Info2(e.Item!.MetaId, e.Slot))],
            // One entry for each slot; 0 stands for an empty one.
            Equip_unionskill_infos = [.. Enum.GetValues<EquipSlotType_e>()
                .Select(slot => character.Get<Skills.EquippedUnionSkills>().Slots.GetValueOrDefault(slot))],
            Equip_pet_item_meta_id = character.Items.Find(character.PetId)?.MetaId ?? 0,
            Is_guild_member = character.Get<Guilds.GuildMembership>().Guild != 0,
            Is_return_character = server.Get<Commerce.ReturningPlayers>().RoundOf(character) != 0,
            Is_jumping_character = server.Get<Commerce.CharacterJumps>().WasRaised(character),
        };
        if (character.DeleteRequestDate > 0)
            info.Delete_request_date = character.DeleteRequestDate;
        return info;
    }
}
