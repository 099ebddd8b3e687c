/*
 * Loads a reflection node on the first Refresh that finds a models root in a suitable scene, then
 * shows, scales and places it for the kind of model. Set m_modelsRoot first, and call Refresh
 * again when the model changes or moves, since Update renews only the rotation.
 */
using Ardo.Assets;

namespace Ardo.Ui;

/// <summary>The floor reflection below a 3D model in a window. It stays level when the model is rotated.</summary>
public sealed class UIModelViewMirrior : Component
{
    public const string MIRRIOR_PREFAB_PATH = "bundle/ui/util/ui_model_view_mirrior";

    const float SHOP_SCALE = 280;

    public Transform? m_modelsRoot;

    Node? m_mirrior;
    List<Renderer> m_modelsRenderers = [];
    bool m_prefabLoaded;
    Quaternion m_rotationFix = Quaternion.Identity;
    bool m_mirriorEnable = true;

    public enum RefreshType
    {
        VEHICLE = 0,
        PET = 1,
        CHARACTER = 2,
        SHOP_SET = 3,
    }

    public bool MirriorEnable
    {
        get => m_mirriorEnable && m_mirrior?.ActiveInTree == true;
        set
        {
            m_mirriorEnable = value;
            m_mirrior?.Active = value;
        }
    }

    public void LoadMirriorPrefab()
    {
        m_mirrior = RuntimeObjectManager.Instance?.Instantiate<Node>(MIRRIOR_PREFAB_PATH, usePatch: true);
        // The template is made for canvas units, like the window, so it must not keep its world scale.
        m_mirrior?.SetParent(Node, keepWorld: false);
        // Read after the node has its parent; Update writes it back, so that a turning parent
        // can't tilt the floor.
        m_rotationFix = m_mirrior?.Rotation ?? Quaternion.Identity;
        m_mirrior?.Active = false;
        // Set even if no node was created, so Refresh doesn't try again.
        m_prefabLoaded = true;
    }

    /// <summary>Moves the reflection below the current model.</summary>
    public void Refresh(RefreshType refreshType, bool LayerSet = false)
    {
        if (SceneManager.Instance?.GetSceneType() is null or eSCENE_TYPE.None or eSCENE_TYPE.Lobby || m_modelsRoot.Live() is not { } root)
            return;
        if (!m_prefabLoaded) LoadMirriorPrefab();
        // Without these exclusions, a root that holds only effects or a mirror_reflection part
        // would count as having a model and turn the reflection on.
        m_modelsRenderers = [.. root.GetAll<Renderer>(below: true, inactive: true)
            .Where(part => part is not ParticleRenderer && part.Node.Name != "mirror_reflection")];
        if (LayerSet)
            foreach (Renderer part in m_modelsRenderers) part.Node.Layer = Layers.Index("UI_Reflect_Target");
        if (m_mirrior is null) return;
        m_mirrior.Active = m_modelsRenderers.Count > 0;
        if (m_modelsRenderers.Count == 0) return;

        m_mirrior.LocalScale = refreshType == RefreshType.SHOP_SET ? new(SHOP_SCALE) : Vector3.One;
        // If dummy_bottom isn't found, the reflection keeps its previous position.
        Node? floor = refreshType is RefreshType.VEHICLE or RefreshType.CHARACTER ? EngineFunc.FindChildByName("dummy_bottom", root) : root;
        float depth = refreshType switch
        {
            RefreshType.PET => 0.25f,
            RefreshType.CHARACTER => 0.17f,
            _ => 0.15f,
        };
        // This is 1 at 16:9 and smaller on squarer screens: 1024 by 768 gives 0.5625 / 0.75 =
        // 0.75, so a pet's reflection lies 0.25 * 0.75 = 0.1875 below its root.
        float aspect = 0.5625f / (Device.ScreenSize.Y / Device.ScreenSize.X);
        if (floor is not null) m_mirrior.Position = floor.Position - (Vector3.UnitY * depth * aspect);
    }

    protected override void Update()
    {
        if (m_mirrior.Live() is { } mirrior) mirrior.Rotation = m_rotationFix;
    }
}
