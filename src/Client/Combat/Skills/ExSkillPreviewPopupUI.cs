/*
 * Shows one tab per advanced job and fills the popup for the chosen one. Set stores the job list
 * and selects the first tab; later choices reach OnChangeType through the event registered in
 * Initialize. OnChangeType loads the video first and then picks the layout: a play button if the
 * video exists, otherwise the character picture with a list of skills. Closing or destroying the
 * window stops the video.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using changejob_meta;
using skill_meta;

namespace Ardo.Combat;

/// <summary>Compares advanced jobs: description, weapon, skills and a video of each.</summary>
public sealed class ExSkillPreviewPopupUI : UIBase2D, IUIParam<ExSkillPreviewPopupUI.PreviewParam>
{
    const string FILM = "world_story_movie.mp4";

    public Button m_btnClose = null!, m_btnPlay = null!;
    public UIToggleGroup m_TapType = null!;

    /// <summary>The job names on the tabs.</summary>
    public List<Label> m_lbOnName = [];

    public Label m_lbSelectJobName = null!, m_lbSelectDiscription = null!, m_lbSelectWeaponName = null!;
    public Sprite m_sprSelectWeaponIcon = null!;
    public PatchMovie m_skillMovie = null!;

    /// <summary>Character picture of the job, shown when there is no video.</summary>
    public TextureWidget m_texHero = null!;

    public RowPool<skill_data> m_skills = null!;

    List<changejob_data> jobList = [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.SkillExPreviewPopup;

    public override void Initialize()
    {
        m_TapType.SetEvent(OnChangeType);
    }

    public override void Destroy() => m_skillMovie.Stop();

    public void Set(PreviewParam param)
    {
        jobList = param.jobList;
        // Loops over the tabs, not the jobs: with 3 tabs and 2 jobs, tab 2 is switched off and its
        // label isn't touched. Jobs beyond the last tab are not shown.
        for (int i = 0; i < m_TapType.Count; i++)
        {
            m_TapType.SetActiveToggle(i, i < jobList.Count);
            if (jobList.ElementAtOrDefault(i) is { } job) m_lbOnName[i].Text = job.Meta_name;
        }
        // The tab is checked without its event and the handler is called directly, so the first
        // job is filled in exactly once.
        m_TapType.Check(0, bUseEvent: false);
        OnChangeType(0, true);
    }

    protected override void OnClose()
    {
        m_skillMovie.Stop();
        base.OnClose();
    }

    void OnChangeType(int index, bool value)
    {
        // Ignores calls for a tab being switched off, and indexes that have no job.
        if (!value || jobList.ElementAtOrDefault(index) is not { } job) return;
        (m_lbSelectJobName.Text, m_lbSelectDiscription.Text) = (job.Meta_name, job.Description);
        if (MetaTable.Instance.Get<skill_data>(job.ExSkillList?.FirstOrDefault()?.Exskill_meta_id ?? 0) is not { } skill) return;
        if (SkillUI.dicWeaponIcon.ContainsKey(skill.Weapon_type))
            (m_lbSelectWeaponName.Text, m_sprSelectWeaponIcon.SpriteName) = (GameDataFunc.GetWeaponTypeName(skill.Weapon_type),
                SkillUI.WeaponIcon(skill.Weapon_type));
        // Must run before Missing is read, because it loads the video. It also shows the play
        // button, which is therefore set again below.
        OnMovieComplete();
        bool film = !m_skillMovie.m_MoviePlayer.Missing;
        m_btnPlay.Active = film;
        m_texHero.Active = !film;
        // With a video the list is emptied. Otherwise it holds the skills whose metadata exists
        // and whose milestone is reached.
        m_skills.Fill(film ? [] : (job.ExSkillList ?? []).Select(ex => MetaTable.Instance.Get<skill_data>(ex.Exskill_meta_id)).OfType<skill_data>()
            .Where(skill => skill.Milestone.IsReached()));
        if (!film)
            m_texHero.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(
                "bundle/ui/texture/npc/" + GameDataFunc.GetFullBodyImage(job.JobType, SexOf(DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id ?? 0)));
    }

    static sex_e SexOf(int character) => MetaTable.Instance.Get<character_meta.character_data>(character)?.Sex ?? sex_e.male;

    [Bound]
    void OnPlayMovie()
    {
        m_btnPlay.Active = false;
        m_skillMovie.Play();
    }

    /// <summary>Loads the video and shows the play button, so that the player can watch the video from the beginning.</summary>
    void OnMovieComplete()
    {
        m_skillMovie.Stop();
        // Passes itself as the callback, so when the video ends it is loaded again and the play
        // button hidden by OnPlayMovie returns.
        m_skillMovie.Init(FILM, isStreamAssets: false, OnMovieComplete);
        m_btnPlay.Active = true;
    }

    public readonly record struct PreviewParam(List<changejob_data> jobList);
}
