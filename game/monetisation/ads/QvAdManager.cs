// Early form.
using Engine.Core;

namespace Bellhaven;

public class QvAdManager : Component
{
    public static Action? OnAdStart, OnAdClose, OnAdComplete;
}
