using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_minigame;

namespace Ardo.Content;

/// <summary>The running mini game. Passes the server's messages on to the processor of that game.</summary>
public sealed partial class MiniGameManager : AutoSingletonMB<MiniGameManager>
{
    const int HAS_LEFT = 87413;
    const string PLAYER_MODEL = "player_minigame";

    /// <summary>Names of the players by instance id. Stored here, because the name of a player who has left can't be read from his unit any more.</summary>
    readonly Dictionary<int, string> m_dicMember = [];

    Node? m_playerModel;

    /// <summary>The last state of the mini game that the server has reported; the default value before the first report.</summary>
    public Event_Zone_Step_e pState { get; private set; }

    /// <summary>The processor of the running mini game; null for none.</summary>
    public MiniGameProcessor? pMiniGameProcessor { get => field.Live(); set; }

    public bool IsPlayMiniGame => pMiniGameProcessor is not null;

    /// <summary>Whether usable gimmicks show their icons during the game.</summary>
    public bool IsActiveGimmickIcon { get => pMiniGameProcessor?.ShowsObjectIcons == true; set => pMiniGameProcessor?.ShowsObjectIcons = value; }

    static MiniGame Run => DataManager.Instance.Access<MiniGame>();

    /// <summary>Returns the running mini game's processor if it is of this type, else null.</summary>
    public static T? Playing<T>()
        where T : MiniGameProcessor => Instance.pMiniGameProcessor as T;

    /// <summary>Called for each new zone: ends the previous mini game, and creates a processor if the new zone has a mini game.</summary>
    public void InitializeProcessor()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        pState = default;
        m_dicMember.Clear();
        // If the server has moved the player out, for example after a disconnect, the result window may still be open, so it is closed here.
        foreach (eUI_TYPE result in MiniGameKind.Results) UIManager.Instance?.Close(result);
        // After a restart of the client inside a mini game, nothing was selected in its window, so the data comes from the zone.
        if (world is { IsMiniGame: true, ZoneMetaData: { } zone } && Run.MiniGameMeta?.Zone_meta_id != zone.Meta_id) DungeonManager.SetMetaData(zone);
        pMiniGameProcessor = RunProcessor.Next(pMiniGameProcessor, world.IsMiniGame ? MiniGameKind.Of(Run.MiniGameMeta?.Type ?? default) : null);
        pMiniGameProcessor?.Initialize();
    }

    public void DestroyProcessor()
    {
        pMiniGameProcessor?.End();
        pMiniGameProcessor = null;
    }

    public void HideUI() => pMiniGameProcessor?.HideUI();

    /// <summary>
    /// Handles the server's messages about the game's state. Each state is handled only once, except that repeated messages during the game correct the timer.
    /// </summary>
    public void SetState(sn_minigame_state notice)
    {
        Event_Zone_Step_e step = (Event_Zone_Step_e)notice.State;
        if (Run.MiniGameMeta is not { } row || pMiniGameProcessor is not { } game || step == default) return;
        if (step == pState)
        {
            if (step == Event_Zone_Step_e.Started) game.UpdateStartedData(notice);
            return;
        }
        pState = step;
        Name(m_dicMember.Keys.ToArray());
        switch (step)
        {
            case Event_Zone_Step_e.CountDown:
                game.CountDown((row.Time_countdown - notice.Play_time_ms) * 0.001f);
                break;
            case Event_Zone_Step_e.Started:
                game.Started(notice);
                break;
            case Event_Zone_Step_e.Ended when Run.IsGiveUp:
                RunExit.Ask();
                break;
            case Event_Zone_Step_e.Ended:
                game.Ended(notice);
                break;
        }
    }

    public void SetMemberInfo(sn_minigame_member_infos notice)
    {
        int[] there = [.. (notice.Member_infos ?? []).Select(member => member.Unit_id)];
        foreach (int gone in m_dicMember.Keys.Except(there).ToArray())
        {
            if (m_dicMember.Remove(gone, out string? name) && name != "")
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(HAS_LEFT, Label.Escape(name)));
        }
        Name(there);
        pMiniGameProcessor?.SetMemberInfos(notice);
    }

    public void SetMemberRankInfo(sn_minigame_rank_infos notice) => pMiniGameProcessor?.SetMemberRankInfo(notice);

    public void SetMinigameComplete(sn_minigame_complete notice) => pMiniGameProcessor?.SetMinigameComplete(notice);

    /// <summary>Leaves the game after a fade-out.</summary>
    public void OnLeaveMinigame()
    {
        if (pMiniGameProcessor is { } game) game.FadeAndLeave();
        else RunExit.Ask();
    }

    /// <summary>Replaces the hidden copy of the player's model. Called when the player is transformed.</summary>
    public void CopyPlayer()
    {
        if (!DataManager.Instance.Access<Data.World>().IsMiniGame || UnitManager.Instance?.PC is not { } pc) return;
        if (LoadingManager.FindModel(pc) is not { } model) return;
        m_playerModel.Live()?.Destroy(now: true);
        m_playerModel = model.Copy(Node);
        (m_playerModel.Name, m_playerModel.Active) = (PLAYER_MODEL, false);
    }

    public void Reset()
    {
        m_playerModel.Live()?.Destroy();
        m_playerModel = null;
        IsActiveGimmickIcon = false;
        Run.Reset();
    }

    void Name(int[] members)
    {
        foreach (int id in members)
            m_dicMember[id] = UnitManager.Instance?.GetUnit(id)?.p_UnitData.UnitName ?? m_dicMember.GetValueOrDefault(id, "");
    }

    public void Destroy()
    {
        Reset();
        DestroyProcessor();
    }

    /// <summary>Keeps the loading screen until all players have loaded the zone.</summary>
    public IEnumerator WaitForMiniGame()
    {
        while (Run.MiniGameMeta is not null && IsPlayMiniGame && pState <= Event_Zone_Step_e.Wait) yield return null;
    }
}
