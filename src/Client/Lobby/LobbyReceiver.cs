/*
 * Turns the server's answers into changes of the account data, the lobby and the scene, and sends
 * the request that follows. What a handler does often depends on the current scene and on
 * p_ReConnect of the network manager, where 0 means that no reconnect is going on. After a
 * reconnect, sa_reconnect asks for the character list or the zone, and sa_lobby_characterlist or
 * sa_zone_enter continues from there. In the lobby, ShowCharacters hands the list to LobbyManager
 * and picks the opening stage.
 */
using Ardo.Account;
using Ardo.Auto;
using Ardo.Badges;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_area;
using ardo_msg_auth;
using ardo_msg_lobby;

namespace Ardo.Lobby;

/// <summary>Handles the server's responses about the account's characters and about entering and leaving the game.</summary>
sealed class LobbyReceiver : FeatureReceiver
{
    static Data.Account MyAccount => DataManager.Instance.Access<Data.Account>();

    static eSCENE_TYPE SceneNow => SceneManager.Instance?.GetSceneType() ?? eSCENE_TYPE.None;

    static bool InLobby => SceneNow is eSCENE_TYPE.Lobby or eSCENE_TYPE.CharacterCreate;

    void sa_lobby_characterlist(sa_lobby_characterlist answer)
    {
        Main.Instance!.bFirstCharacterLogin = true;
        // A missing list is treated as an empty one below, but the account's stored list is
        // replaced only if the answer has one.
        List<ardo_msg_lobby.LobbyCharacterInfo> list = answer.LobbycharacterInfoList ?? [];
        if (answer.LobbycharacterInfoList is not null) MyAccount.LobbyCharData = new() { lobbyChars = [.. list] };
        NetworkManager network = NetworkManager.Instance!;
        // During a reconnect, the lobby and the login scene complete it here, and only the lobby
        // shows the list. In other scenes, with the values 2 and 3, the stored character enters
        // its zone again.
        if (network.p_ReConnect != 0)
        {
            if (InLobby || SceneNow == eSCENE_TYPE.Login)
            {
                network.OnReconnectComplete();
                if (InLobby) ShowCharacters(answer, list);
            }
            else if (network.p_ReConnect is 2 or 3)
            {
                DataManager.Instance.OnReconnect();
                network.cq_zone_enter(MyAccount.CharacterDbID, 0, 0);
            }
        }
        else if (InLobby) ShowCharacters(answer, list);
        else if (UIManager.Instance?.Get<LoginWithCharacterUI>(eUI_TYPE.LoginWithChar) is { } finder)
        {
            MyAccount.SaveLocalServerCharCount(list.Count);
            MyAccount.bReturnAccount = answer.Is_return_event;
            finder.UpdateCharList(list);
            StorePackagePopupUI.CheckShowReturnEventPopup();
        }
    }

    /// <summary>
    /// Looks for a created character before SetCharacterList, since afterwards the lobby knows
    /// every id in the list. If the lobby knows 5 and 9 and the answer has 5, 9 and 12, then 12 is
    /// found, its position 2 is saved, and the lobby changes to the selection.
    /// </summary>
    static void ShowCharacters(sa_lobby_characterlist answer, List<ardo_msg_lobby.LobbyCharacterInfo> list)
    {
        if (LobbyManager.Instance is not { } lobby) return;
        // If the connection was lost before the response to a creation arrived, the list contains a character that the lobby doesn't know yet.
        ardo_msg_lobby.LobbyCharacterInfo? made = lobby.p_eCurrentState == LobbyManager.eSTATE.Create
            ? list.Find(info => lobby.GetCharcterInfo(info.Db_id) is null) : null;
        lobby.SetCharacterList(list);
        lobby.SetCharacterSlotInfo(answer.Character_slot_count, answer.Character_slot_storeproduct_meta_id);
        MyAccount.SaveLocalServerCharCount(list.Count);
        if (made is not null)
        {
            // Needs the new list in the lobby already, because an unknown id would give position
            // 0.
            MyAccount.SaveLocalServerSelectCharIndex(lobby.GetSelectCharacterIndex(made.Db_id));
            lobby.ChangeState(LobbyManager.eSTATE.Select, bUseFade: true);
        }
        else UIManager.Instance?.Refresh(eUI_TYPE.Lobby);
        // The opening stage is picked only while no stage has been entered. Later lists, for
        // example after a reconnect, leave the stage alone apart from the case above.
        if (lobby.p_eCurrentState != LobbyManager.eSTATE._BEGIN) return;
        if (list.Count > 0)
        {
            MyAccount.bReturnAccount = answer.Is_return_event;
            StorePackagePopupUI.CheckShowReturnEventPopup();
        }
        lobby.ChangeState(list.Count > 0 ? LobbyManager.eSTATE.Select : LobbyManager.eSTATE.Create, bUseFade: true);
    }

    /// <summary>
    /// An answer without a character changes nothing. The character goes into the lobby before the
    /// change of state, so that the selection stage can find it.
    /// </summary>
    void sa_lobby_add_character(sa_lobby_add_character answer)
    {
        if (answer.AddLobbyCharacterInfo is not { } info) return;
        LobbyManager? lobby = LobbyManager.Instance;
        // The lobby hides the loading icon once the new character is on the stage.
        if (lobby?.p_eCurrentState == LobbyManager.eSTATE.Create) UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        lobby?.AddInfos(info);
        lobby?.ChangeState(LobbyManager.eSTATE.Select, bUseFade: true);
        lobby?.OnSelectCharacterInfo(info.Db_id);
        MyAccount.AddCharCount();
        MyAccount.AddLobbyCharacter(info);
        EventLogManager.Send_User_CharacterCreate(info);
        // Without a reward, the stored PM_SCORE stays; it is deleted only together with the
        // message about the reward.
        if (answer.Mini_game_reward_gold <= 0) return;
        MsgBoxUI.Show(LocalizeText.SystemTranslation(3012), LocalizeText.SystemTranslation(3013, answer.Mini_game_reward_gold));
        Preferences.Delete("PM_SCORE");
    }

    /// <summary>
    /// Refreshes after the removal, so that the window shows the changed list.
    /// </summary>
    void sa_lobby_delete_character(sa_lobby_delete_character answer)
    {
        LobbyManager.Instance?.RemoveCountCharacter(answer);
        UIManager.Instance?.Refresh(eUI_TYPE.Lobby);
    }

    /// <summary>
    /// The scene decides what is requested again. At login, the list is needed only while the
    /// window with the characters is open; in scenes not named here, nothing is sent.
    /// </summary>
    void sa_reconnect(sa_reconnect answer)
    {
        if (InLobby && LobbyManager.Instance is not null) NetworkManager.Instance?.cq_lobby_characterlist();
        else if (SceneNow == eSCENE_TYPE.InGame) NetworkManager.Instance?.cq_zone_enter(MyAccount.CharacterDbID, 0, 0);
        else if (SceneNow == eSCENE_TYPE.Login && UIManager.Instance?.IsOpenUI(eUI_TYPE.LoginWithChar) == true)
            NetworkManager.Instance?.cq_lobby_characterlist();
    }

    /// <summary>
    /// Badges and energy are cleared before the scene changes, so that the next character doesn't
    /// start with the old character's values.
    /// </summary>
    void sa_zone_to_lobby(sa_zone_to_lobby answer)
    {
        EventLogManager.Send_Char_AccessDisconnect();
        BadgeManager.Instance.Clear();
        EnergyManager.Instance.Clear();
        SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Lobby);
    }

    void sa_zone_enter(sa_zone_enter answer)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        // Compared before SetZoneMetaData stores the new zone; afterwards the answer would be
        // compared with itself.
        bool isHere = world.ZoneMetaID == answer.Zone_meta_id;
        world.SetZoneChannelID(answer.Zone_channel_id);
        world.SetZoneMetaData(answer.Zone_meta_id);
        world.SetWeatherMetaId(0);
        Quests.QuestManager.Instance.GetQuestHandler.SetDailyQuestLevel(answer.Daily_quest_level);
        world.SetGuild(answer.Territroy_owner_guild_name ?? "", answer.Territroy_owner_guild_emblem);
        DataManager.Instance.Access<Matching>().SetColossumMember(answer.My_team_id, answer.Blue_team_members, answer.Red_team_members);
        // Reads the zone that has just been stored, so it has to stay below SetZoneMetaData.
        if (!world.IsFieldOrTown) DataManager.Instance.Access<GrowUpGuide>().SetGrowUpPopupVisible(false);
        AutoPlayManager.Instance.StopAutoSave();
        if (InLobby || SceneNow == eSCENE_TYPE.Login)
        {
            Main.Instance!.bFirstCharacterLogin = true;
            // The pages are told before the scene change, while the lobby window still exists.
            if (InLobby) MessageSender.Instance.LobbyMoveOtherScene();
            SceneManager.Instance?.ChangeScene(eSCENE_TYPE.InGame);
        }
        else if (SceneNow == eSCENE_TYPE.InGame)
        {
            // After a reconnect, the player stays in the loaded zone, unless the dungeon or match there has ended meanwhile.
            if (isHere && NetworkManager.Instance is { p_ReConnect: 1 } network && UnitManager.Instance?.PC is not null) network.cq_zone_character_info();
            else
            {
                // A reconnect that can't stay in the loaded zone goes from 1 to 3. The test for 0
                // below then fails for it, so UpdatePlayerInfos is left to ordinary zone changes
                // with a player unit and without a prologue zone.
                if (NetworkManager.Instance is { p_ReConnect: 1 } late) late.p_ReConnect = 3;
                if (NetworkManager.Instance is { p_ReConnect: 0 } && UnitManager.Instance?.PC is not null && world.ZoneMetaData?.Prologue != true)
                    LoadingManager.Instance.UpdatePlayerInfos();
                SceneManager.Instance?.ChangeScene(eSCENE_TYPE.InGame);
            }
        }
        NativeManager.Instance.EventLog(NativeFirebase.Key.zone_enter, new NativeFirebase.Params(NativeFirebase.Key.zone_id, answer.Zone_meta_id));
    }
}
