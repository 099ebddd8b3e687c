using Ardo.Assets;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using item_meta;
using unit_meta;

namespace Ardo.Companions;

/// <summary>Shows the 3D model of a pet, vehicle or NPC in a window, scaled to the available space. Dragging rotates it.</summary>
public sealed class ModelStage : Component
{
    /// <summary>The parent of the model.</summary>
    public Node m_root = null!;

    public DragTurn? m_spin;

    /// <summary>The reflection on the floor below the model.</summary>
    public UIModelViewMirrior? m_mirrior;

    /// <summary>The maximum height and length of the model in UI units.</summary>
    public float m_height = 300, m_length = 420;

    const float FADE = 0.3f, AIR = 0.25f;

    static readonly Color s_ambient = new(0.8627f, 0.8627f, 0.8627f, 1);

    /// <summary>The initial rotation: a little turned to the side.</summary>
    static readonly Quaternion s_view = SpaceMath.Euler(0, 28, 0);

    Node? m_objModel;
    NonUnitController? m_pController;
    string m_strPath = "";

    public Node? Model => m_objModel.Live();

    /// <summary>Shows the model of an item. Does nothing if the model is shown already.</summary>
    /// <param name="row">The item; null removes the model.</param>
    /// <param name="lead">Adds the controller that plays the model's animations; null for models without one.</param>
    public void Show(item_data? row, Func<Node, NonUnitController>? lead) => Show(ItemManager.GetResPath(row, sex_e.male), lead);

    public void Show(string? path, Func<Node, NonUnitController>? lead = null)
    {
        if (path == m_strPath && Model is not null) return;
        Clear();
        if (string.IsNullOrEmpty(path) || RuntimeObjectManager.Instance?.Instantiate<Node>(ConfigData.BundleRootPath + path, usePatch: true) is not { } model)
            return;
        (m_objModel, m_strPath) = (model, path);
        model.SetParent(m_root, keepWorld: false);
        (model.LocalPosition, model.LocalRotation, model.LocalScale) = (Vector3.Zero, s_view, Vector3.One * SizeOf(model));
        model.SetLayer(Node.Layer);
        model.GetAll<Renderer>(below: true, inactive: true).PaintAmbient(s_ambient);
        m_spin?.Target = model;
        m_pController = lead?.Invoke(model);
        m_mirrior?.Refresh(m_pController is VehicleController ? UIModelViewMirrior.RefreshType.VEHICLE : UIModelViewMirrior.RefreshType.PET);
        Play(AniType_e.Idle01, bLoop: true);
    }

    public void Play(AniType_e eType, bool bLoop) => m_pController.Live()?.Play(eType, bLoop, FADE);

    /// <summary>Plays an animation clip by name, for models without a controller.</summary>
    public void Play(string strClip) => Model?.GetAll<ClipPlayer>(below: true).FirstOrDefault()?.CrossFade(strClip, 0);

    /// <summary>Plays an animation once and then returns to the idle animation.</summary>
    public void PlayOnce(AniType_e eType)
    {
        StopRoutines();
        Play(eType, bLoop: false);
        StartRoutine(coBack());
    }

    public void Clear()
    {
        StopRoutines();
        m_pController.Live()?.Release();
        Model?.Destroy();
        (m_objModel, m_pController, m_strPath) = (null, null, "");
    }

    protected override void OnDestroyed() => Clear();

    /// <summary>Returns the model's scale. The node "dummy_top" in the model marks its height.</summary>
    float SizeOf(Node model)
    {
        float top = EngineFunc.FindChildByName("dummy_top", model) is { } mark ? mark.LocalPosition.Y - AIR : 1;
        return m_height / MathF.Max(0.2f, MathF.Max(top, top * m_height / m_length));
    }

    IEnumerator coBack()
    {
        yield return null;
        while (m_pController.Live()?.IsOver == false) yield return null;
        Play(AniType_e.Idle01, bLoop: true);
    }
}
