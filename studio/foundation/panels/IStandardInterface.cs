namespace Bellhaven;

/// <summary>Header, jobs and footer, as panels see them.</summary>
public interface IStandardInterface
{
    void ShowCanvasGroup(float alpha, bool interactable);
    void HideCanvasGroup();
}
