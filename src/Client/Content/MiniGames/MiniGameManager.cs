using Ardo.Data;
using Ardo.Runs;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_minigame;

namespace Ardo.Content;

/// <summary>Knows the mini game that is being played: what the server says of it goes to the processor that shows it.</summary>
public sealed partial class MiniGameManager : AutoSingletonMB<MiniGameManager>
{
    const int HAS_LEFT = 87413;

    /// <summary>Who plays along, by unit. Whoever has left has no unit any more that could be named.</summary>
    readonly Dictionary<int, string> m_dicMember = [];

    /// <summary>The last step that the server has told; each game begins before the first.</summary>
    public Event_Zone_Step_e pState { get; private set; }

    /// <summary>None while no game runs.</summary>
    public MiniGameProcessor? pMiniGameProcessor { get => field.Live(); set; }

    public bool IsPlayMiniGame => pMiniGameProcessor is not null;

    /// <summary>Whether things to use keep their signs during the game.</summary>
    public bool IsActiveGimmickIcon { get => pMiniGameProcessor?.HasSigns == true; set => pMiniGameProcessor?.HasSigns = value; }

    static MiniGame Run => DataManager.Instance.Access<MiniGame>();

    /// <summary>The game that is being played, if it is of this kind.</summary>
    public static T? Playing<T>()
        where T : MiniGameProcessor => Instance.pMiniGameProcessor as T;

    /// <summary>With each zone: the last game ends, and the zone's own begins, if it has one.</summary>
    public void InitializeProcessor()
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        pState = default;
        m_dicMember.Clear();
        // Whoever was taken home, or lost the line, hasn't left the result himself.
        foreach (eUI_TYPE result in MiniGameKind.Results) UIManager.Instance?.Close(result);
        // Whoever comes back into a game after a fresh start chose nothing in its window.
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

    /// <summary>Each step is acted on once; while the game runs the server corrects its clock.</summary>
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

    /// <summary>Leaves through the dark.</summary>
    public void OnLeaveMinigame()
    {
        if (pMiniGameProcessor is { } game) game.FadeAndLeave();
        else RunExit.Ask();
    }

    public void Reset()
    {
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

    /// <summary>The way in stays covered until everybody is there.</summary>
    public IEnumerator WaitForMiniGame()
    {
        while (Run.MiniGameMeta is not null && IsPlayMiniGame && pState <= Event_Zone_Step_e.Wait) yield return null;
    }
}
