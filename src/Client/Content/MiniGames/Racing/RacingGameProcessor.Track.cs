using Ardo.Assets;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using activate_meta;
using unit_meta;
using trigger_data = trigger_meta.trigger_data;

namespace Ardo.Content;

// Triggers on the track: item boxes, boost pads and the goal.
public sealed partial class RacingGameProcessor
{
    const int HANDS_FULL = 23578;

    readonly Dictionary<int, TriggerData> m_dicTriggerInfo = [];

    /// <summary>Id of the item box in which the player is; 0 for none. Prevents the message about a full slot from being repeated.</summary>
    int m_nCheckItemHaveMessage;

    /// <summary>Called when a trigger has been used: disables it until its cool-down ends, or for good if <paramref name="usable"/> is false.</summary>
    public void UseTrigger(int triggerId, int coolTime, bool usable)
    {
        if (m_dicTriggerInfo.GetValueOrDefault(triggerId) is { } trigger) trigger.Use(usable ? coolTime * 0.001f : float.PositiveInfinity);
    }

    /// <summary>Ends the race for the player. Called when the server has seen him reach the goal.</summary>
    public void Finish()
    {
        if (m_bFinish) return;
        (m_bStartGame, m_bFinish) = (false, true);
        UIManager.Instance?.Open<RacingGameFontResultUI, RacingGameFontResultUI.Param>(eUI_TYPE.RacingGameFontResult, new(IsFinish: true));
        InGameInfoContentManager.Instance.SetContentState(InGameInfoContent.eTYPE.HUD_MOVE, InGameInfoContent.eSTATE.DIABLE);
        InputManager.Instance?.BlockMovement(true, this);
        UnitManager.Instance?.PC?.MoveStop(bForceStop: true);
        Play(Config.goal);
    }

    static void Play(string? sound)
    {
        if (sound is { Length: > 0 }) SoundManager.Instance?.PlayShot(sound, 1, OptionDevice.eSOUND_TYPE.eMaster, usePatch: true);
    }

    void InitTrigger()
    {
        int zone = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        foreach (trigger_data row in MetaTable.Instance.All<trigger_data>().Where(row => row.Zone_meta_id == zone)) m_dicTriggerInfo[row.Meta_id] = new(row);
    }

    void ReleaseTriggers()
    {
        foreach (TriggerData trigger in m_dicTriggerInfo.Values) trigger.Remove();
        m_dicTriggerInfo.Clear();
    }

    void UpdateTrigger()
    {
        if (UnitManager.Instance?.PC?.p_Transform.Position is not { } here) return;
        int standsIn = 0;
        foreach ((int id, TriggerData trigger) in m_dicTriggerInfo)
        {
            trigger.Update();
            if (!trigger.Holds(here)) continue;
            bool isParcel = trigger.Type is not (ActiveType_e.race_complete or ActiveType_e.race_gaugeup);
            if (isParcel) standsIn = id;
            if (isParcel && m_nItemMetaId != 0)
            {
                // The message isn't repeated in each frame. It also isn't shown for the box whose item the player has just received, because he is still inside
                // that box.
                if (m_nCheckItemHaveMessage == 0)
                    Tell(InGameNoticeUI.eNOTICE_TYPE.Racing_Default, LocalizeText.Translation(HANDS_FULL), GetIconPath(m_nItemMetaId));
            }
            else if (trigger.Ask()) NetworkManager.Instance?.cq_minigame_racing_enter_trigger(id, here, m_pMyUserData?.Rank ?? 0);
        }
        m_nCheckItemHaveMessage = standsIn;
    }

    /// <summary>A trigger on the track with its model.</summary>
    sealed class TriggerData
    {
        /// <summary>
        /// Seconds until the same trigger is reported again. The server may have refused the first report, because it saw the player at another position.
        /// </summary>
        const float ASK_AGAIN = 0.7f;

        const float FADE = 0.3f;

        readonly Vector3 m_vPosition;
        readonly float m_fSquare;
        readonly RacingRandomBoxController? m_pUnit;
        double m_back, m_asked;
        bool m_bUsed, m_bSpawns;

        public TriggerData(trigger_data row)
        {
            (m_vPosition, m_fSquare) = (new((float)row.X, (float)row.Y, (float)row.Z), (float)(row.Radius * row.Radius));
            Type = MetaTable.Instance.Get<activate_data>(row.Active_in)?.Data?.FirstOrDefault()?.Active_type ?? ActiveType_e.race_item;
            if (Type == ActiveType_e.race_complete) return;
            string path = Type == ActiveType_e.race_gaugeup ? ConfigData.RACING_MINIGAME_GAUGE_UP_PATH : ConfigData.RACING_MINIGAME_ITEM_PATH;
            m_pUnit = RuntimeObjectManager.Instance?.New<Node>(path, m_vPosition, SpaceMath.Euler(0, (float)row.Angle, 0), eOBJECT_TYPE.Model)
                ?.GetOrAddComponent<RacingRandomBoxController>();
            m_pUnit?.Initialize(0, null);
            m_pUnit?.Play(AniType_e.Idle01, bLoop: true, FADE);
        }

        public ActiveType_e Type { get; }

        /// <summary>Whether the trigger can be used from a position. It can't be used while it reappears.</summary>
        public bool Holds(Vector3 position) => !m_bUsed && !m_bSpawns && Vector3.DistanceSquared(m_vPosition, position) <= m_fSquare;

        /// <summary>Returns whether to report the trigger to the server now.</summary>
        public bool Ask()
        {
            if (Clock.RealTime < m_asked) return false;
            m_asked = Clock.RealTime + ASK_AGAIN;
            return true;
        }

        public void Use(float coolTime)
        {
            (m_bUsed, m_bSpawns, m_back) = (true, false, Clock.RealTime + coolTime);
            m_pUnit?.Play(AniType_e.Dead, bLoop: false, FADE);
        }

        public void Update()
        {
            if (m_bSpawns && m_pUnit?.IsOver != false)
            {
                m_bSpawns = false;
                m_pUnit?.Play(AniType_e.Idle01, bLoop: true, FADE);
            }
            if (!m_bUsed || Clock.RealTime < m_back) return;
            (m_bUsed, m_bSpawns) = (false, true);
            m_pUnit?.Play(AniType_e.Spawn, bLoop: false, FADE);
        }

        public void Remove()
        {
            if (m_pUnit.Live() is not { } box) return;
            box.Release();
            RuntimeObjectManager.Instance?.Remove(eOBJECT_TYPE.Model, box.Node, bPool: true);
        }
    }
}
