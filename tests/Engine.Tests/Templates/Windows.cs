/*
 * Declares the components that the template tests fill: public fields are matched by name with
 * template lines, and methods marked [Bound] can be named as event handlers. Whether a field is
 * nullable matters, because a field that can't be null gets a widget even when the template is
 * silent. Counters such as Clicks, Logouts and Tab let the tests see which handler ran. Renaming a
 * member breaks the templates that name it as text.
 */
namespace Ardo.Engine.Tests.Templates;

// Reduced versions of the client's windows, with the fields that the test templates fill.
[Needs(typeof(Panel))]
public abstract class Window : Component
{
    /// <summary>
    /// Set by UILayer=POPUP or UILayer=ROOT on the first line of a template; the text is matched
    /// with the names of the enum.
    /// </summary>
    public Level UILayer;

    public enum Level { None, ROOT, POPUP }
}

public sealed class PatchMsgBoxUI : Window
{
    public Node m_BaseObject = null!, m_DownloadObject = null!;
    public Label m_lbTitle = null!, m_lbDescription = null!, m_lbDownloadSize = null!, m_lbDownloadDesc = null!, m_lbDownloadWarning = null!,
        m_lbDownloadSizeInfo = null!;
    public Button m_OKButton = null!, m_CancelButton = null!, m_OneOKButton = null!;
}

public sealed class LobbyUI_SelectSlot : Component
{
    public Label m_lbName = null!;
    public Button m_btnSelect = null!;
    public Sprite? m_JobIcon;
    public List<Node> m_listObjDelete = [];
    /// <summary>
    /// Counted per instance, which is how a test tells a copy's handler from that of the sample.
    /// </summary>
    public int Clicks;

    [Bound]
    public void OnSelect() => Clicks++;
}

public sealed class LobbyUI_Select : Component
{
    public Grid m_Grid = null!;
    public LobbyUI_SelectSlot m_slotSample = null!;
    public PlayerViewBox m_playerViewBox = null!;
    public Transform m_transPet = null!;
    public Node m_objInfoRoot = null!;
    public Sprite m_spJob = null!;
    public Label m_lbName = null!, m_lbLevel = null!, m_lbHP = null!, m_lbExpRate = null!, m_lbPower = null!, m_lbPosition = null!, m_lbSumCharLevel = null!;
    public Bar m_pbHP = null!, m_pbExp = null!;
    /// <summary>
    /// The length comes from the template: m_skillSlots*3 makes three records.
    /// </summary>
    public SkillSlot[] m_skillSlots = [];
    public Button m_BtnStart = null!, m_BtnDelete = null!, m_BtnDeleteCancel = null!;
    public Node m_objBtnStartEffect = null!;

    /// <summary>
    /// A plain class and no component. A line called m_playerViewBox opens it as a record, and the
    /// lines below fill its fields.
    /// </summary>
    public sealed class PlayerViewBox
    {
        public Node objPlayerViewParent = null!;
        public Widget spinWithMouse = null!;

        [Bound]
        void OnSpin() => spinWithMouse.Node.Active = false;
    }

    public struct SkillSlot
    {
        public Button m_btnSlot;
        public Sprite m_sprIcon;
        public Node m_objLock;
        public int Row;
    }
}

public sealed class LobbyUI : Window
{
    public LobbyUI_Select m_pageSelect = null!;
    public int Logouts;

    [Bound]
    void OnClickLogout() => Logouts++;

    /// <summary>
    /// Has to stay without [Bound], as a test expects the message that a template gets for naming
    /// it.
    /// </summary>
    void OnHidden() => Logouts--;
}

public sealed class Everything : Component
{
    public Dictionary<Window.Level, Label> m_byLevel = [];
    public List<Price> m_prices = [];
    public Label m_first = null!;
    public Label? m_none;
    public Toggle m_toggle = null!;
    public AlphaTween m_fade = null!;
    public Node m_lookedUp = null!;
    public float Speed;
    public Vector2 Offset;
    public string[] Names = [];
    public Node? Target;
    /// <summary>
    /// Starts at -1 so that a call with tab 0 can be told from no call.
    /// </summary>
    public int Tab = -1;

    public record struct Price(int Id, float Cost);

    [Bound]
    public void OnTab(int tab) => Tab = tab;
}

public sealed class GameText : Component, ILocalizedText
{
    public int key;

    /// <summary>
    /// The number after # in a template arrives here through the interface.
    /// </summary>
    public int TextId { get => key; set => key = value; }
}
