/*
 * Shows one view at a time, the menu, a class's slide or a film, while the inherited patch view
 * carries out the patch steps. Initialize hands it the callbacks and OnOpen starts it; OnNeedPatch
 * then opens the menu, and OnLoadGameData lets the game data load. Clicks and these callbacks go
 * through ChangeView, which shows the view's node and starts its film. The films share one
 * surface, so PlayMovie stops them before it starts another.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>A patch window with a menu: a slide and a film for each class, and a film about the game.</summary>
public sealed class PatchDownloadIOSUI : PatchSlidesUI
{
    const string WAITING_FILM = "ingame_play_movie.mp4";
    const int CLASSES = 110, BACK = 120;

    public Node m_ContentsObject = null!, m_PatchMovieObject = null!, m_GamePlayMovieObject = null!;

    /// <summary>The surface of all films.</summary>
    public Node m_MovieObject = null!;
    public PatchMovie m_PatchMovie = null!, m_GamePlayMovie = null!, m_CharacterMovie = null!;

    /// <summary>The films of the classes.</summary>
    public List<string> m_PreMovieNames = [];
    public string m_GamePlayMovieNames = "";
    public List<Label> m_CharacterLabel = [];
    public Label m_ContetntLabel = null!, m_CharacterBackLabel = null!, m_GamePlayMovieLabel = null!;

    public enum ChangeViewType
    {
        None = 0,
        PatchMovieView = 1,
        ContentView = 2,
        CharacterView = 3,
        GamePlayMovieView = 4,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.PatchDownloadIOS;

    public override void Initialize()
    {
        m_PatchView.Init(DownloadType.PRE_DOWNLOAD, OnDownloadComplete, null, OnLoadGameData, OnNeedPatch);
        ChangeView(ChangeViewType.None);
        // Label i gets text 100 + i, so label 2 shows text 102; an eleventh label would get 110,
        // the text of CLASSES.
        foreach ((int i, Label name) in m_CharacterLabel.Index()) name.Text = LocalizeText.SystemTranslation(100 + i);
        m_ContetntLabel.Text = LocalizeText.SystemTranslation(CLASSES);
        m_CharacterBackLabel.Text = m_GamePlayMovieLabel.Text = LocalizeText.SystemTranslation(BACK);
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        m_PatchView.StepPatchStart();
        InitCharacter(0);
        // The timer keeps running in the other views, but turns the slide only while the class
        // view is open.
        Every(m_AutoTimerSec, () => { if (m_CharacterObject.Active) OnPrevCharacter(); });
    }

    public override void Destroy() => StopMovie();

    public void ChangeView(ChangeViewType changeViewType)
    {
        m_PatchMovieObject.Active = changeViewType == ChangeViewType.PatchMovieView;
        m_ContentsObject.Active = changeViewType == ChangeViewType.ContentView;
        m_CharacterObject.Active = changeViewType == ChangeViewType.CharacterView;
        m_GamePlayMovieObject.Active = changeViewType == ChangeViewType.GamePlayMovieView;
        PlayMovie(changeViewType);
    }

    /// <summary>
    /// Stops the film while the slide moves and starts that of the class at m_CharacterIndex once
    /// it rests. Without the check, a move outside the class view would stop or replace the film of
    /// that view.
    /// </summary>
    protected override void OnMove(bool stopped)
    {
        if (!m_CharacterObject.Active) return;
        if (stopped) PlayMovie(ChangeViewType.CharacterView);
        else StopMovie();
    }

    void PlayMovie(ChangeViewType changeViewType)
    {
        StopMovie();
        switch (changeViewType)
        {
            case ChangeViewType.PatchMovieView: PlayPatchMovie(m_PatchMovie, WAITING_FILM, isStreamAssets: false); break;
            // An index beyond the end of the list gives an empty file name instead of an
            // exception.
            case ChangeViewType.CharacterView: PlayPatchMovie(m_CharacterMovie, m_PreMovieNames.ElementAtOrDefault(m_CharacterIndex) ?? "", true); break;
            case ChangeViewType.GamePlayMovieView: PlayPatchMovie(m_GamePlayMovie, m_GamePlayMovieNames, isStreamAssets: true); break;
        }
    }

    /// <summary>Plays a film again and again.</summary>
    void PlayPatchMovie(PatchMovie patchMovie, string filename, bool isStreamAssets)
    {
        m_MovieObject.Active = true;
        patchMovie.Init(filename, isStreamAssets, patchMovie.m_MoviePlayer.Play);
        patchMovie.Play();
    }

    void StopMovie()
    {
        m_MovieObject.Active = false;
        foreach (PatchMovie movie in (PatchMovie[])[m_PatchMovie, m_GamePlayMovie, m_CharacterMovie]) movie.Stop();
    }

    void OnNeedPatch()
    {
        m_IsPatch = true;
        ChangeView(ChangeViewType.ContentView);
    }

    /// <summary>
    /// If a patch was needed, the view that the player chose stays open; otherwise the waiting film
    /// appears. The game data is loaded in both cases.
    /// </summary>
    void OnLoadGameData()
    {
        if (!m_IsPatch) ChangeView(ChangeViewType.PatchMovieView);
        ABPatchManager.Instance.StepLoadGameData();
    }

    [Bound]
    void OnClickBackButton() => ChangeView(ChangeViewType.ContentView);

    [Bound]
    void OnClickContents(int index)
    {
        // The class has to be chosen first, because ChangeView starts the film at
        // m_CharacterIndex.
        InitCharacter(index);
        ChangeView(ChangeViewType.CharacterView);
    }

    [Bound]
    void OnClickGamePlayMovie() => ChangeView(ChangeViewType.GamePlayMovieView);
}
