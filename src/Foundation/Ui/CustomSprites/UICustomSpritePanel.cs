/*
 * Batches sprites into shared meshes. Sprites add and remove themselves when they are enabled or
 * disabled, which assigns or clears their draw call and marks it dirty. Once per frame,
 * UpdateDrawCalls lets the sprites update their quads, marks the draw calls of changed sprites,
 * and then refills the dirty ones. Draw calls left without sprites are hidden and kept for reuse
 * until the panel is destroyed.
 */
namespace Ardo.Ui;

/// <summary>Draws the custom sprites on and below this node, with one draw call per atlas.</summary>
public sealed class UICustomSpritePanel : Component
{
    /// <summary>Render queue of the panel; lower ones are drawn first.</summary>
    public int m_RenderQueue = 3000;

    readonly List<UICustomSprite> m_listCustomSprite = [];
    readonly List<UICustomSpriteDrawCall> m_listDrawCall = [];

    /// <summary>Empty draw calls, kept for reuse.</summary>
    readonly Stack<UICustomSpriteDrawCall> m_listInactiveDrawCall = new();

    int m_nLastFrameCount = -1;

    public void Add(UICustomSprite customSprite)
    {
        AddDrawCall(customSprite);
        m_listCustomSprite.Add(customSprite);
    }

    public void Remove(UICustomSprite customSprite)
    {
        // Only marks the draw call; its mesh loses the quads at the next UpdateDrawCalls.
        RemoveDrawCall(customSprite);
        m_listCustomSprite.Remove(customSprite);
    }

    protected override void Start() => UpdateDrawCalls();

    protected override void LateStep() => UpdateDrawCalls();

    protected override void OnDisabled() => ClearAllDrawCall();

    protected override void OnEnabled()
    {
        // Sprites stay listed while the panel is disabled, so their draw calls can be assigned
        // anew here.
        foreach (UICustomSprite sprite in m_listCustomSprite) AddDrawCall(sprite);
    }

    protected override void OnDestroyed() => DestroyAllDrawCall();

    static bool Holds(UICustomSpriteDrawCall call, UICustomSprite sprite) =>
        ReferenceEquals(call.baseMaterial, sprite.material) && ReferenceEquals(call.mainTexture, sprite.mainTexture);

    void UpdateDrawCalls()
    {
        // Start and LateStep can fall into the same frame; the second call then has nothing to do.
        if (m_nLastFrameCount == Clock.Frame) return;
        m_nLastFrameCount = Clock.Frame;
        foreach (UICustomSprite sprite in m_listCustomSprite)
        {
            if (!sprite.UpdateGeometry(Node)) continue;
            // If the sprite's material or texture has changed, it must move to another draw call,
            // and the old one is refilled without it.
            if (sprite.customDrawCall is { } call && Holds(call, sprite)) call.SetDirty(true);
            else
            {
                RemoveDrawCall(sprite);
                AddDrawCall(sprite);
            }
        }
        // Runs backwards because DestroyDrawCall shortens the list: removing index 1 of 3 moves
        // index 2 to 1, which has already been visited.
        for (int i = m_listDrawCall.Count - 1; i >= 0; i--)
            if (m_listDrawCall[i].IsDirty && !FillDrawCall(m_listDrawCall[i])) DestroyDrawCall(m_listDrawCall[i]);
    }

    void AddDrawCall(UICustomSprite customSprite)
    {
        // Without a material or texture the sprite gets no draw call; UpdateDrawCalls tries again
        // when the sprite next changes.
        if (customSprite is not { material: { } material, mainTexture: { } texture }) return;
        UICustomSpriteDrawCall call =
            m_listDrawCall.Find(known => Holds(known, customSprite)) ?? CreateDrawCall(material, texture, material.Shader);
        customSprite.SetDrawCall(call);
        call.SetDirty(true);
    }

    static void RemoveDrawCall(UICustomSprite customSprite)
    {
        customSprite.customDrawCall?.SetDirty(true);
        customSprite.SetDrawCall(null);
    }

    /// <summary>Refills a draw call with the quads of its sprites. Returns false if the draw call has no sprites left.</summary>
    bool FillDrawCall(UICustomSpriteDrawCall customDrawCall)
    {
        customDrawCall.SetDirty(false);
        bool any = false;
        // Unchanged sprites must be written again too, because building a mesh empties the
        // buffers.
        foreach (UICustomSprite sprite in m_listCustomSprite)
        {
            if (sprite.customDrawCall != customDrawCall) continue;
            any = true;
            customDrawCall.UpdateBuffer(sprite.geometry);
        }
        if (any) customDrawCall.UpdateGeometry();
        return any;
    }

    UICustomSpriteDrawCall CreateDrawCall(Material mat, Texture tex, string shader)
    {
        // A reused draw call still has its former values, so the name, layer, queue, material,
        // texture and shader are all set again below.
        if (!m_listInactiveDrawCall.TryPop(out UICustomSpriteDrawCall? call)) call = new Node("batch", Node).Add<UICustomSpriteDrawCall>();
        (call.Node.Name, call.Node.Layer, call.Node.Active) = (tex.Name != "" ? tex.Name : shader, Node.Layer, true);
        (call.RenderQueue, call.baseMaterial, call.mainTexture, call.shader) = (m_RenderQueue, mat, tex, shader);
        m_listDrawCall.Add(call);
        return call;
    }

    void DestroyDrawCall(UICustomSpriteDrawCall customDrawCall)
    {
        customDrawCall.Node.Active = false;
        m_listDrawCall.Remove(customDrawCall);
        m_listInactiveDrawCall.Push(customDrawCall);
    }

    void ClearAllDrawCall()
    {
        foreach (UICustomSprite sprite in m_listCustomSprite) sprite.SetDrawCall(null);
        for (int i = m_listDrawCall.Count - 1; i >= 0; i--)
            if (m_listDrawCall[i].Live() is not null) DestroyDrawCall(m_listDrawCall[i]);
        // Drops the entries that were skipped above because they are no longer live; those mustn't
        // be reused.
        m_listDrawCall.Clear();
    }

    void DestroyAllDrawCall()
    {
        // Moves the live draw calls to the inactive ones first, so that the loop destroys both
        // kinds.
        ClearAllDrawCall();
        while (m_listInactiveDrawCall.TryPop(out UICustomSpriteDrawCall? call)) call.Live()?.Node.Destroy();
    }
}
