namespace Nerith;

public class NerithContentPanel : NerithEntityPanel<IContent, NerithContentView>;
