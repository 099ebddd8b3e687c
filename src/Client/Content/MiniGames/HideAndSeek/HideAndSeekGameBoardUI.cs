/*
 * Shows a running hide-and-seek game and changes in reaction to messages, for which Initialize
 * subscribes. When the game starts, OnChangeStep starts the clock and three routines: two notices
 * and the release of m_objCollider. They are timed from the play time that the server reported, so
 * they also fit a player who comes back in the middle of a game. m_objCollider matters beyond this
 * board: the processor passes keys to the skill slots only while it is inactive.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;
using ardo_define;

namespace Ardo.Content;

/// <summary>The board of hide-and-seek: time, number of seekers and hiders, scores and skills.</summary>
public sealed class HideAndSeekGameBoardUI : UIBase2D
{
    const string EFFECT_PATH = "bundle/effect/prefabs/common/fx_transform";
    const int SOON = 23576, RELEASED = 900974558, CAUGHT = 901009682, FIRST_TAGGERS = 2;
    const float VOLUME = 0.5f;

    public Label m_lbRunnerCount = null!, m_lbTaggerCount = null!, m_lbRemainTime = null!;
    public RowPool<HideAndSeekUserData> m_userSlots = null!;
    public HUDHideAndSeekSkillSet m_skillSet = null!;

    /// <summary>Blocks a seeker's skills until the hiders have had time to hide.</summary>
    public Node m_objCollider = null!;

    /// <summary>
    /// Kept so that another start message replaces the running routines instead of adding a second
    /// set.
    /// </summary>
    Routine? m_coSoon, m_coReleased, m_coSkillEnable;

    static HideAndSeekGameProcessor? Game => MiniGameManager.Playing<HideAndSeekGameProcessor>();

    static ConfigManager.HideAndSeek Config => ConfigManager.Instance.config.minigame.hideandseek;

    public override eUI_TYPE GetUIType() => eUI_TYPE.HideAndSeekGameBoard;

    public override eBACK_TYPE Back() => eBACK_TYPE.SKIP;

    public override void Initialize()
    {
        m_skillSet.Initialize();
        On<Message.MiniGameChangeStep>(OnChangeStep);
        On<Message.HideAndSeekUpdateData>(message => m_userSlots.Fill(message.UserList));
        On<Message.HideAndSeekUpdateScore>(OnHideAndSeekUpdateScore);
        On<Message.HideAndSeekEffect>(message => ShowTransformEffect(message.InstanceId));
        On<Message.HideAndSeekUpdateSkill>(SetSkill);
        On<Message.HideAndSeekHide>(m_skillSet.OnHideAndSeekHide);
    }

    /// <summary>
    /// Also stops the skill set's routine for the remaining time, which runs on its own component.
    /// </summary>
    public override void Destroy() => m_skillSet.Release();

    /// <summary>
    /// Uses the unit's position at the moment of the call, and does nothing if the unit isn't known
    /// to the client.
    /// </summary>
    public static void ShowTransformEffect(int nInstanceId)
    {
        if (UnitManager.Instance?.GetUnit(nInstanceId) is not { } unit) return;
        Vector3 place = unit.p_Transform.Position;
        RuntimeObjectManager.Instance?.New<Node>(EFFECT_PATH, place, Quaternion.Identity, eOBJECT_TYPE.Effect,
            alwayPlayEffect: false)?.GetOrAddComponent<FxClear>();
        SoundManager.Instance?.PlayEffectSound(Config.hide_seek_transfer_sound_progress, place, unit, VOLUME, isVoice: false, type: default, bHitSound: false);
    }

    void OnChangeStep(Message.MiniGameChangeStep message)
    {
        if (message.Step != Event_Zone_Step_e.Started || Game is not { } game) return;
        game.PlayTime(game.PlayedTime, m_lbRemainTime);
        // Config and play time are in milliseconds, the results in seconds, and they turn negative
        // once the moment has passed. With a wait of 30000 and a play time of 12000, 18 seconds
        // are left; with a play time of 35000 the result is -5.
        float half = (Config.hide_seek_start_half_wait_time - game.PlayedTime) * 0.001f, whole = (Config.hide_seek_start_wait_time - game.PlayedTime) * 0.001f;
        Restart(ref m_coSoon, coNotice(LocalizeText.Translation(SOON, $"{Config.hide_seek_start_half_wait_time / 1000}"), half));
        Restart(ref m_coReleased, coNotice(LocalizeText.Translation(RELEASED), whole));
        Restart(ref m_coSkillEnable, coSkillEnable(whole));
    }

    void OnHideAndSeekUpdateScore(Message.HideAndSeekUpdateScore message)
    {
        (m_lbTaggerCount.Text, m_lbRunnerCount.Text) = ($"{message.TaggerCount}", $"{message.RunnerCount}");
        // The notice needs at least two seekers after the change: with a count of 1 nobody sees
        // it, with 2 only the player who has just become a seeker does.
        if (message.TaggerCount >= FIRST_TAGGERS && UnitManager.Instance?.IsPc(message.TaggerInstanceId) == true)
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CAUGHT));
    }

    /// <summary>
    /// The id means a hider's object or a seeker's own unit; the skill set decides which by asking
    /// the game for IsTagger.
    /// </summary>
    void SetSkill() => m_skillSet.SetSkill(Game?.MyTransformMetaId ?? 0);

    /// <summary>
    /// Takes the field by reference, so that it holds the new routine after the old one has been
    /// stopped.
    /// </summary>
    void Restart(ref Routine? running, IEnumerator next)
    {
        running?.Stop();
        running = StartRoutine(next);
    }

    /// <summary>Shows a message after a delay in seconds. Skips the message if its time passed more than a second ago, for example after a reconnect.</summary>
    static IEnumerator coNotice(string strMessage, float fTime)
    {
        // A delay of -0.5 still shows the message at once; one of -3 drops it.
        if (fTime < -1) yield break;
        yield return Wait.Seconds(Math.Max(0, fTime));
        InGameNoticeUI.ShowFeedbackMessage(strMessage);
    }

    /// <summary>
    /// Checks the role in each frame, so a hider, or a player whose game is gone, is released
    /// without waiting. A negative time ends the loop at once, too.
    /// </summary>
    IEnumerator coSkillEnable(float fTime)
    {
        // Only seekers have to wait until the hiders have had time to hide.
        for (double end = Clock.WallTime + fTime; Clock.WallTime < end && Game?.IsTagger == true;) yield return null;
        m_objCollider.Active = false;
    }
}
