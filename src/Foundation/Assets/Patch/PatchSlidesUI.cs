using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Assets;

/// <summary>Base class of the patch windows, with a slide show of the classes.</summary>
public abstract class PatchSlidesUI : UIBase2D
{
    const string MOVE = "move";

    public Node m_CharacterObject = null!;
    public ABPatchView m_PatchView = null!;
    public int m_CharacterMax = 1;
    public List<PatchDownloadCharacter> m_Character = [];
    public float m_AutoTimerSec = 7, m_TweenDuration = 1;
    public EaseType m_TweenType = EaseType.linear;

    /// <summary>Whether files have to be downloaded.</summary>
    protected bool m_IsPatch;

    int m_Index;
    bool m_IsMoved;

    /// <summary>The class on the current slide.</summary>
    protected int m_CharacterIndex { get; private set; }

    public override eBACK_TYPE Back() => eBACK_TYPE.FALSE;

    [Bound]
    public void OnNextCharacter() => Move(1);
    [Bound]
    public void OnPrevCharacter() => Move(-1);

    protected void OnDownloadComplete()
    {
        SceneManager.Instance?.ChangeScene(eSCENE_TYPE.Login);
        SelfClose();
    }

    /// <summary>Shows a class on the first slide, also while the slides are moving.</summary>
    protected void InitCharacter(int character)
    {
        foreach (PatchDownloadCharacter slide in m_Character)
        {
            Tween.Stop(slide, MOVE);
            slide.Node.Active = false;
        }
        (m_IsMoved, m_Index, m_CharacterIndex) = (false, 0, character);
        LoadCharacter(0, character, default);
    }

    protected virtual string DescriptionOf(int character) => "";

    /// <summary>Called when the slides begin to move, and again when they have stopped.</summary>
    protected virtual void OnMove(bool stopped)
    {
    }

    void LoadCharacter(int index, int characterIndex, Vector3 position)
    {
        m_Character[index].Set($"{ConfigData.IMAGE_PATCH_LOADING_PATH}loading0{characterIndex + 1}", LocalizeText.SystemTranslation(100 + characterIndex),
            DescriptionOf(characterIndex), position);
        m_Character[index].Node.Active = true;
    }

    /// <summary>Moves the slide show to the next or previous character, unless it is already moving.</summary>
    void Move(int step)
    {
        if (m_IsMoved || m_Character.Count == 0) return;
        m_IsMoved = true;
        OnMove(stopped: false);
        int next = (m_Index + step + m_Character.Count) % m_Character.Count;
        int character = (m_CharacterIndex + step + m_CharacterMax) % m_CharacterMax;
        float width = m_Character[m_Index].Size.X * step;
        LoadCharacter(next, character, new(m_Character[m_Index].Position.X + width, 0, 0));
        foreach (PatchDownloadCharacter slide in m_Character)
            Tween.Run(slide, slide.Position.X, slide.Position.X - width, m_TweenDuration, x => slide.Position = new(x, 0, 0), Stop, m_TweenType, name: MOVE);

        void Stop()
        {
            if (!m_IsMoved) return;
            (m_IsMoved, m_Index, m_CharacterIndex) = (false, next, character);
            OnMove(stopped: true);
        }
    }
}
