/*
 * Ties each kind of pointer event to an interface, so that one generic search and one generic send
 * in Pointer serve them all. Pointer looks for an active component that is a T, then calls T.Send,
 * which forwards to that interface's own method. A new event needs both its method and its Send.
 */
using Engine.Core;

namespace Engine.Controls;

/// <summary>A component takes a pointer event by implementing its interface.</summary>
public interface IPointerHandler<T> where T : class, IPointerHandler<T>
{
    /// <summary>
    /// Static, so the type argument alone picks the method, even on a component that implements
    /// several of these interfaces.
    /// </summary>
    static abstract void Send(T to, PointerEvent e);
}

public interface IPointerDown : IPointerHandler<IPointerDown>
{
    void OnPointerDown(PointerEvent e);
    static void IPointerHandler<IPointerDown>.Send(IPointerDown to, PointerEvent e) => to.OnPointerDown(e);
}

public interface IPointerUp : IPointerHandler<IPointerUp>
{
    /// <summary>
    /// Goes to the object that took the press, wherever the pointer is now; also comes early, when
    /// a drag begins on another object.
    /// </summary>
    void OnPointerUp(PointerEvent e);
    static void IPointerHandler<IPointerUp>.Send(IPointerUp to, PointerEvent e) => to.OnPointerUp(e);
}

public interface IPointerEnter : IPointerHandler<IPointerEnter>
{
    /// <summary>
    /// Outer objects hear of it before those within them; exits run the other way.
    /// </summary>
    void OnPointerEnter(PointerEvent e);
    static void IPointerHandler<IPointerEnter>.Send(IPointerEnter to, PointerEvent e) => to.OnPointerEnter(e);
}

public interface IPointerExit : IPointerHandler<IPointerExit>
{
    void OnPointerExit(PointerEvent e);
    static void IPointerHandler<IPointerExit>.Send(IPointerExit to, PointerEvent e) => to.OnPointerExit(e);
}

public interface IPointerClick : IPointerHandler<IPointerClick>
{
    /// <summary>
    /// Comes after OnPointerUp, and only if press and release find the same click handler.
    /// </summary>
    void OnPointerClick(PointerEvent e);
    static void IPointerHandler<IPointerClick>.Send(IPointerClick to, PointerEvent e) => to.OnPointerClick(e);
}

/// <summary>The press that may become a drag.</summary>
public interface IPotentialDrag : IPointerHandler<IPotentialDrag>
{
    /// <summary>
    /// Sent at the press, even one too early to count as a click.
    /// </summary>
    void OnPotentialDrag(PointerEvent e);
    static void IPointerHandler<IPotentialDrag>.Send(IPotentialDrag to, PointerEvent e) => to.OnPotentialDrag(e);
}

public interface IBeginDrag : IPointerHandler<IBeginDrag>
{
    void OnBeginDrag(PointerEvent e);
    static void IPointerHandler<IBeginDrag>.Send(IBeginDrag to, PointerEvent e) => to.OnBeginDrag(e);
}

/// <summary>Without this one an object gets no other event of a drag.</summary>
public interface IDrag : IPointerHandler<IDrag>
{
    void OnDrag(PointerEvent e);
    static void IPointerHandler<IDrag>.Send(IDrag to, PointerEvent e) => to.OnDrag(e);
}

public interface IEndDrag : IPointerHandler<IEndDrag>
{
    /// <summary>
    /// Follows the click, if the same release causes both.
    /// </summary>
    void OnEndDrag(PointerEvent e);
    static void IPointerHandler<IEndDrag>.Send(IEndDrag to, PointerEvent e) => to.OnEndDrag(e);
}

public interface IScroll : IPointerHandler<IScroll>
{
    void OnScroll(PointerEvent e);
    static void IPointerHandler<IScroll>.Send(IScroll to, PointerEvent e) => to.OnScroll(e);
}

/// <summary>For a control that is pressed in place of another.</summary>
public interface IStandIn
{
    SceneObject? Original { get; }
}

/// <summary>Never sent: there are no keys that press a control.</summary>
public interface ISubmit : IPointerHandler<ISubmit>
{
    void OnSubmit(PointerEvent e);
    static void IPointerHandler<ISubmit>.Send(ISubmit to, PointerEvent e) => to.OnSubmit(e);
}
