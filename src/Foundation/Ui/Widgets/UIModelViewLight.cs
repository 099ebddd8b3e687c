/*
 * Keeps one light node, created from a prefab under this node, in step with the component: it is
 * switched on and off with it and destroyed with it, and nothing happens if no node could be
 * created.
 */
using Ardo.Assets;

namespace Ardo.Ui;

/// <summary>Lights the 3D models of a window while it is shown.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIModelViewLight : Component
{
    public const string UI_LIGHT_PREFAB_PATH = "bundle/ui/light/ui_dir_light";

    Node? m_uiLightObject;

    protected override void OnCreated()
    {
        m_uiLightObject = RuntimeObjectManager.Instance?.Instantiate<Node>(UI_LIGHT_PREFAB_PATH, usePatch: true);
        m_uiLightObject?.SetParent(Node, keepWorld: false);
    }

    protected override void OnEnabled() => m_uiLightObject?.Active = true;

    protected override void OnDisabled() => m_uiLightObject?.Active = false;

    protected override void OnDestroyed() => m_uiLightObject?.Destroy();
}
