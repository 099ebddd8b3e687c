/*
 * Builds the nodes of managers and a few basic windows in code. Make looks up a path in a table of
 * actions, creates an empty node and lets the action add the components.
 */
using Ardo.Assets;
using Ardo.Net;
using Ardo.Options;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Core;

/// <summary>The objects of the managers, for as long as no template describes them.</summary>
static class BuiltInObjects
{
    /// <summary>
    /// Keys are asset paths and must match exactly, including case. A new entry needs only an
    /// action that fills the node it is given.
    /// </summary>
    static readonly Dictionary<string, Action<Node>> s_Objects = new()
    {
        [ConfigData.RUNTIME_OBJECT_PATH] = node => node.Add<RuntimeObjectManager>(),
        [ConfigData.MAIN_CAMERA] = node =>
        {
            node.Add<Camera>();
            node.Add<CameraHandler>();
        },
        [ConfigData.MESSAGE] = node => node.Add<MessageManager>(),
        [ConfigData.NETWORK] = node => node.Add<NetworkManager>(),
        [ConfigData.UI_MANAGER] = node => node.Add<UIManager>(),
        [ConfigData.SCENE_MANAGER] = node => node.Add<SceneManager>(),
        [ConfigData.SOUND_MANAGER] = node => node.Add<SoundManager>(),
        [ConfigData.ASSETBUNDLE_MANAGER] = node => node.Add<AssetBundleManager>(),
        [ConfigData.INTRO_OBJECT_PATH] = node => node.Add<IntroManager>(),
        ["ui/fade/ui_fadescreen"] = node =>
        {
            node.Add<Panel>();
            FadeScreenUI window = node.Add<FadeScreenUI>();
            window.DoNotIncludeStack = window.m_bIgnoreHide = true;
            window.UILayer = eUI_LAYER.POPUP;
            // A black sprite of 4000 by 4000, on a node below the window.
            window.Fade = new Node("fade", node).Add<Sprite>();
            (window.Fade.Width, window.Fade.Height, window.Fade.Color) = (4000, 4000, new Color(0, 0, 0));
        },
        ["intro/ui_intro"] = node =>
        {
            node.Add<Panel>();
            node.Add<IntroUI>();
        },
    };

    /// <summary>
    /// Returns null for a path without an entry. The node is named after the last part of the path:
    /// "intro/ui_intro" gives "ui_intro", and a path without a slash is used whole.
    /// </summary>
    public static Node? Make(string path)
    {
        if (!s_Objects.TryGetValue(path, out Action<Node>? fill)) return null;
        Node node = new(path[(path.LastIndexOf('/') + 1)..]);
        node.Keep();
        fill(node);
        return node;
    }
}
